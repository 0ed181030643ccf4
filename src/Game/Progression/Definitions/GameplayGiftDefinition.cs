using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>What a visiting gift cat may bring.</summary>
public sealed class GameplayGiftDefinition : IDefinition
{
    public string ID { get; init; } = "";

    public bool IsAdGift { get; init; }

    /// <summary>The reward id names a buff.</summary>
    public bool IsBuffGift { get; init; }

    public string RewardID { get; init; } = "";

    public int Weight { get; init; }

    public double TrophyRequirement { get; init; }
}
