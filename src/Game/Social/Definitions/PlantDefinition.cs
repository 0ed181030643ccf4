using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>Something that grows in the garden.</summary>
public sealed class PlantDefinition : IDefinition
{
    public string ID { get; init; } = "";

    /// <summary>Seconds from seed to harvest.</summary>
    public double GrowthDuration { get; init; }

    public string RewardID { get; init; } = "";

    /// <summary>The chance of an outfit piece with the harvest.</summary>
    public double ItemChance { get; init; }

    public int ItemStarLevel { get; init; }
}
