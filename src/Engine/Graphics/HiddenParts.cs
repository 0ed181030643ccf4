namespace CrumbClub.Engine;

/// <summary>
/// Finds how far each draw can be seen: opaque pictures as wide as the screen hide everything before them. What they
/// leave is a strip between a lower and an upper edge.
/// </summary>
internal sealed class HiddenParts
{
    private readonly List<(float Low, float High)> m_covers = [];
    private (float Low, float High)[] m_strips = [];

    /// <summary>The strip left of the given part of the canvas, for each draw.</summary>
    public ReadOnlySpan<(float Low, float High)> Find(ReadOnlySpan<DrawCommand> commands, Rect part)
    {
        if (m_strips.Length < commands.Length)
            m_strips = new (float, float)[commands.Length * 2];
        m_covers.Clear();
        var strip = (Low: part.Y, High: part.YMax);
        for (var i = commands.Length - 1; i >= 0; i--)
        {
            // A mask's stencil bits are needed by later draws, even where the mask itself is hidden.
            m_strips[i] = commands[i].Material.Stencil.IsTested ? (part.Y, part.YMax) : strip;
            if (commands[i].Cover is not { } cover || cover.X > part.X || cover.XMax < part.XMax)
                continue;
            m_covers.Add((cover.Y, cover.YMax));
            strip = Cut(strip);
        }
        return m_strips.AsSpan(0, commands.Length);
    }

    private (float Low, float High) Cut((float Low, float High) strip)
    {
        for (var i = 0; i < m_covers.Count; i++)
        {
            var (low, high) = m_covers[i];
            var left = strip;
            if (low <= left.Low && high > left.Low)
                left.Low = high;
            if (high >= left.High && low < left.High)
                left.High = low;
            if (left == strip)
                continue;
            // Another cover may adjoin the new edge, so start over.
            strip = left;
            i = -1;
        }
        return strip;
    }
}
