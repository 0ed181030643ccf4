namespace CrumbClub.Engine;

/// <summary>Finds room for small rectangles on a page, row by row like books on shelves.</summary>
internal sealed class ShelfPacker(int width, int height)
{
    private readonly List<(int Y, int Height, int Used)> m_shelves = [];
    private int m_top;

    /// <summary>More room at the top; nothing placed so far moves.</summary>
    public int Height { get; set; } = height;

    public bool TryPlace(int itemWidth, int itemHeight, out int x, out int y)
    {
        x = y = 0;
        // A small thing on a high shelf wastes the room above it, but that is better than another page.
        var shelf = FindShelf(itemWidth, itemHeight, highest: itemHeight * 2 - 1);
        if (shelf < 0 && itemWidth <= width && m_top + itemHeight <= Height)
        {
            shelf = m_shelves.Count;
            m_shelves.Add((m_top, itemHeight, 0));
            m_top += itemHeight;
        }
        if (shelf < 0)
            shelf = FindShelf(itemWidth, itemHeight, highest: int.MaxValue);
        if (shelf < 0)
            return false;

        var (shelfY, shelfHeight, used) = m_shelves[shelf];
        m_shelves[shelf] = (shelfY, shelfHeight, used + itemWidth);
        (x, y) = (used, shelfY);
        return true;
    }

    /// <summary>The lowest shelf with room for the item, or -1.</summary>
    private int FindShelf(int itemWidth, int itemHeight, int highest)
    {
        var best = -1;
        for (var i = 0; i < m_shelves.Count; i++)
        {
            var (_, height, used) = m_shelves[i];
            if (used + itemWidth <= width && height >= itemHeight && height <= highest
                && (best < 0 || height < m_shelves[best].Height))
                best = i;
        }
        return best;
    }
}
