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
        var best = -1;
        for (var i = 0; i < m_shelves.Count; i++)
        {
            var shelf = m_shelves[i];
            // A small thing on a high shelf wastes the room above it.
            if (shelf.Used + itemWidth <= width && itemHeight <= shelf.Height && itemHeight * 2 > shelf.Height
                && (best < 0 || shelf.Height < m_shelves[best].Height))
                best = i;
        }
        if (best < 0)
        {
            if (itemWidth > width || m_top + itemHeight > Height)
            {
                x = y = 0;
                return false;
            }
            best = m_shelves.Count;
            m_shelves.Add((m_top, itemHeight, 0));
            m_top += itemHeight;
        }
        var (shelfY, shelfHeight, used) = m_shelves[best];
        m_shelves[best] = (shelfY, shelfHeight, used + itemWidth);
        (x, y) = (used, shelfY);
        return true;
    }
}
