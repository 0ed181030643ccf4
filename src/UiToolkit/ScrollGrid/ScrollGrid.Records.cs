namespace CrumbClub.UiToolkit;

public sealed partial class ScrollGrid
{
    /// <summary>Raised once, when the first items are shown.</summary>
    public delegate void ScrollGridInitialisedDelegate(ScrollGrid scrollGrid);

    /// <param name="Width">Units of a fixed column; the share of the remaining room of any other.</param>
    public readonly record struct ColumnPreference(int Width, bool IsFixed = false);

    /// <param name="WidthGreaterThan">The width above which these columns are used; the first profile has no limit.</param>
    public readonly record struct ColumnProfile(float WidthGreaterThan, ColumnPreference[] ColumnPreferences);

    /// <summary>Items side by side.</summary>
    private sealed class GridRow
    {
        public float Height { get; set; }

        public float YPos { get; set; }

        public int FirstIdx { get; init; }

        public int LastIdx { get; set; }

        public float End => YPos + Height;
    }

    /// <summary>A request to scroll that came before the first items were shown.</summary>
    private sealed record ScrollOnInit(
        int ToIndex, float Alignment, float Duration = 0, Func<float, float>? Ease = null, int FromIndex = -1);
}
