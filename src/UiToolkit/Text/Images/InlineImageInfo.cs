using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>A picture that texts can show between their letters.</summary>
public sealed class InlineImageInfo
{
    private Sprite? m_image;

    /// <summary>The name that markup calls it by.</summary>
    public required string Key { get; init; }

    /// <summary>Makes the sprite when the picture is first shown.</summary>
    public required Func<Sprite> Source { get; init; }

    public Sprite Image => m_image ??= Source();

    /// <summary>The font size beside which the picture is shown in its original size.</summary>
    public int MatchingGlyphHeight { get; init; } = 10;

    /// <summary>The point of the picture, as a share of its size, that is placed where a letter's origin would be.</summary>
    public Vector2 Pivot { get; init; }

    /// <summary>Room after the picture, in its own pixels.</summary>
    public int AdvanceOffset { get; init; } = 2;

    /// <summary>Whether the picture takes the colour of the text.</summary>
    public bool InheritColour { get; init; }

    public float GetSpriteWidth(int glyphHeight) => (Image.Size.X + AdvanceOffset) * Scale(glyphHeight);

    public Vector2 GetSize(int glyphHeight) => Image.Size * Scale(glyphHeight);

    private float Scale(int glyphHeight) => (float)glyphHeight / MatchingGlyphHeight;
}
