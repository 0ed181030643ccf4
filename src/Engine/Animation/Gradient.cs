namespace CrumbClub.Engine;

/// <summary>Colours that flow into each other from 0 to 1.</summary>
public sealed class Gradient
{
    private readonly (float Place, Colour Colour)[] m_stops;

    /// <summary>The stops in the order of their places.</summary>
    public Gradient(params (float Place, Colour Colour)[] stops) =>
        m_stops = stops.Length > 0 ? stops : throw new ArgumentException("a gradient needs a colour", nameof(stops));

    /// <summary>Colours at even distances.</summary>
    public Gradient(params Colour[] colours)
        : this([.. colours.Select((colour, i) => (i / Math.Max(colours.Length - 1f, 1), colour))])
    {
    }

    public Colour Evaluate(float place)
    {
        if (place <= m_stops[0].Place)
            return m_stops[0].Colour;
        for (var i = 1; i < m_stops.Length; i++)
        {
            if (place >= m_stops[i].Place)
                continue;
            var (from, colour) = m_stops[i - 1];
            return Colour.Lerp(colour, m_stops[i].Colour, (place - from) / (m_stops[i].Place - from));
        }
        return m_stops[^1].Colour;
    }
}
