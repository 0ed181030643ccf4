/*
 * Stands in for a real font with widths that can be worked out by hand. As with a font that draws
 * glyphs on demand, a glyph must be requested in its exact size and style before TryGetGlyph
 * reports it.
 */
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

/// <summary>Letters as wide as they are high, spaces half as wide. A glyph's texture place tells its character.</summary>
internal sealed class FixedWidthFont : IFont
{
    private readonly HashSet<(char, int, FontStyle)> m_requested = [];

    public event Action<IFont>? TextureRebuilt;

    public Texture Texture { get; private set; } = new(1, 1);

    public int FontSize { get; init; } = 10;

    public float LineHeight { get; init; } = 10;

    public float Ascent { get; init; } = 8;

    public string Missing { get; init; } = "";

    /// <summary>
    /// Counts calls, not characters, so tests can tell whether text asked again.
    /// </summary>
    public int Requests { get; private set; }

    public bool TryGetAdvance(char character, int size, FontStyle style, out float advance)
    {
        // A missing character still gets a width; only the result tells that it is missing.
        advance = character == ' ' ? size / 2f : size;
        return !Missing.Contains(character);
    }

    public void RequestCharacters(ReadOnlySpan<char> characters, int size, FontStyle style)
    {
        Requests++;
        foreach (var character in characters)
            m_requested.Add((character, size, style));
    }

    public bool TryGetGlyph(char character, int size, FontStyle style, out Glyph glyph)
    {
        var isKnown = TryGetAdvance(character, size, style, out var advance);
        glyph = new Glyph(character, size, advance, new Rect(0, 0, advance, size), new Vector2(character, 0),
            new Vector2(character, 1));
        return isKnown && m_requested.Contains((character, size, style));
    }

    public void Rebuild()
    {
        // The new texture is in place before listeners are told, so they read the new one. Earlier
        // requests stay valid.
        Texture = new Texture(1, 1);
        TextureRebuilt?.Invoke(this);
    }
}
