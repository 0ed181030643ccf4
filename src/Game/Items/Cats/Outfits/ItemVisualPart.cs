namespace CrumbClub.Game.Items;

/// <summary>A piece of something worn that is attached elsewhere, such as a sleeve.</summary>
public sealed class ItemVisualPart
{
    /// <summary>Which of the attachment points of the item's place.</summary>
    public int LocatorPosition { get; init; }

    public string Art { get; init; } = "";
}
