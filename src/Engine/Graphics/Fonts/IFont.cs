namespace CrumbClub.Engine;

/// <summary>Letters in one texture, drawn there when first asked for.</summary>
public interface IFont
{
    /// <summary>The texture was made anew: every glyph handed out before shows the wrong place.</summary>
    event Action<IFont> TextureRebuilt;

    Texture Texture { get; }

    /// <summary>The size that <see cref="LineHeight"/> and <see cref="Ascent"/> are measured at.</summary>
    int FontSize { get; }

    float LineHeight { get; }

    /// <summary>From the top of a line to its baseline.</summary>
    float Ascent { get; }

    /// <summary>
    /// How far the pen moves on after a character. Measures without drawing, so that a text can be tried at many sizes.
    /// False when the font has no such character.
    /// </summary>
    bool TryGetAdvance(char character, int size, FontStyle style, out float advance);

    /// <summary>Draws the characters into the texture, so that they can be had until it is made anew.</summary>
    void RequestCharacters(ReadOnlySpan<char> characters, int size, FontStyle style);

    /// <summary>False when the font has no such character, or when it was not requested.</summary>
    bool TryGetGlyph(char character, int size, FontStyle style, out Glyph glyph);
}
