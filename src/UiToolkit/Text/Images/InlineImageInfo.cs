using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>A picture that texts can show between their letters.</summary>
public sealed class InlineImageInfo
{
    /// <summary>The name that markup calls it by.</summary>
    public required string Key { get; init; }

    public required Sprite Image { get; init; }

    /// <summary>The size of the letters next to which the picture has its own size.</summary>
    public int MatchingGlyphHeight { get; init; } = 10;

    /// <summary>The point of the picture, as a share of its size, that stands on the pen.</summary>
    public Vector2 Pivot { get; init; }

    /// <summary>Room after the picture, in its own pixels.</summary>
    public int AdvanceOffset { get; init; } = 2;

    /// <summary>Whether the picture takes the colour of the text.</summary>
    public bool InheritColour { get; init; }

    public float GetSpriteWidth(int glyphHeight) => (Image.Size.X + AdvanceOffset) * Scale(glyphHeight);

    /// <summary>Returns the size of the whole picture, its empty edges included.</summary>
    public Vector2 GetSpriteMeshInfo(int glyphHeight, out SpriteMeshInfo info)
    {
        var size = Image.Size * Scale(glyphHeight);
        var drawn = Image.DrawnPart(new Rect(Vector2.Zero, size));
        info = new SpriteMeshInfo(drawn.Min, drawn.Size, Image.OuterUv, InheritColour);
        return size;
    }

    private float Scale(int glyphHeight) => (float)glyphHeight / MatchingGlyphHeight;
}
