using CrumbClub.Core;

namespace CrumbClub.UiToolkit;

/// <summary>The base of a <see cref="ScrollGrid"/>'s item views. They are filled anew whenever another item takes them over.</summary>
public class ScrollGridObject : Poolable
{
    /// <summary>Where an item lies in the room that it has.</summary>
    public enum Anchor
    {
        AlignStart,
        AlignCenter,
        AlignEnd,
        ExpandSize,
    }

    /// <summary>Columns that the item takes; 0 is the whole row.</summary>
    public int ColumnSpan { get; set; } = 1;

    /// <summary>The alignment across the scrolling direction.</summary>
    public Anchor HorizontalAnchor { get; set; }

    /// <summary>The alignment along the scrolling direction.</summary>
    public Anchor VerticalAnchor { get; set; }

    public float Width => Rect.Size.X;

    public float Height => Rect.Size.Y;
}
