namespace CrumbClub.Game.Items;

/// <summary>What it takes to raise a piece to a star level.</summary>
public sealed class MergeRequirementDefinition
{
    public int CraftingTostarLevel { get; init; }

    public bool RequiresSameItem { get; init; }

    public bool RequiresSameItemType { get; init; }

    /// <summary>Copies used up, the raised one included.</summary>
    public int ItemCount { get; init; }
}
