using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>The plants of the garden.</summary>
public sealed class PlantDatabase : NamedDatabase<PlantDefinition>
{
    /// <summary>The trophies that unlock each pot.</summary>
    public List<double> SlotUnlockLevels { get; init; } = [];
}
