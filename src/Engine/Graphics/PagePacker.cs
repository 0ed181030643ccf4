namespace CrumbClub.Engine;

/// <summary>Finds room for rectangles on a page (skyline packing): each goes on top of those before it, as low as it can.</summary>
internal sealed class PagePacker(int width, int height)
{
    /// <summary>The skyline: from each X to the next, the page is occupied up to Y.</summary>
    private readonly List<(int X, int Y)> m_outline = [(0, 0)];

    /// <summary>May grow: rectangles that were placed before stay where they are.</summary>
    public int Height { get; set; } = height;

    /// <summary>How far up the page is occupied.</summary>
    public int Top { get; private set; }

    public bool TryPlace(int itemWidth, int itemHeight, out int x, out int y)
    {
        (x, y) = (0, int.MaxValue);
        for (var i = 0; i < m_outline.Count && m_outline[i].X + itemWidth <= width; i++)
        {
            var (left, low) = m_outline[i];
            for (var next = i + 1; next < m_outline.Count && m_outline[next].X < left + itemWidth; next++)
                low = Math.Max(low, m_outline[next].Y);
            if (low < y)
                (x, y) = (left, low);
        }
        if (y > Height - itemHeight)
            return false;
        Raise(x, x + itemWidth, y + itemHeight);
        Top = Math.Max(Top, y + itemHeight);
        return true;
    }

    private void Raise(int from, int to, int y)
    {
        var first = m_outline.FindIndex(step => step.X == from);
        var last = m_outline.FindLastIndex(step => step.X <= to);
        var after = m_outline[last].Y;
        m_outline.RemoveRange(first, last - first + 1);
        m_outline.Insert(first, (from, y));
        if (to < width)
            m_outline.Insert(first + 1, (to, after));
    }
}
