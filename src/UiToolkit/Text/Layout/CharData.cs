using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>One letter or image of a line.</summary>
internal struct CharData
{
    /// <summary>Where it stands in the text.</summary>
    public int Position;

    /// <summary>The letter; not set for images and while a text is only measured.</summary>
    public Glyph Glyph;
    public Glyph Outline;

    /// <summary>Set for an image, which is as high as <see cref="Size"/> asks for.</summary>
    public InlineImageInfo? Image;

    public char Character;
    public int Size;
    public float Advance;

    /// <summary>How high its line must be at least.</summary>
    public float LineHeight;

    public Colour32 Colour;
}
