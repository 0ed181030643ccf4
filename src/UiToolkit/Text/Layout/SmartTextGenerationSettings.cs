using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Everything besides the words themselves that decides how a text is laid out.</summary>
public record struct SmartTextGenerationSettings()
{
    public IFont? Font;
    public int FontSize;
    public FontStyle FontStyle;
    public Colour32 Colour = Colour32.White;

    /// <summary>The colour of a dark edge around the letters; without one there is no edge.</summary>
    public Colour32? OutlineColour;

    public bool RichText = true;
    public BidiMode BidiMode;

    /// <summary>Room for the text, and the share of it that lies left of and below the origin.</summary>
    public Vector2 GenerationExtents;
    public Vector2 Pivot;

    public Alignment Alignment;
    public bool AlignByGeometry;
    public HorizontalWrapMode HorizontalOverflow;
    public VerticalWrapMode VerticalOverflow;
    public float LineSpacing = 1;

    /// <summary>Extra room after each character, as a share of the font size.</summary>
    public float CharacterSpacing;

    public bool ResizeTextForBestFit;
    public int ResizeTextMinSize;
    public int ResizeTextMaxSize;

    /// <summary>Whether both give the same picture; extents that differ by less than can be seen count as equal.</summary>
    public readonly bool IsLike(in SmartTextGenerationSettings other)
    {
        const float invisible = 1e-5f;
        return Vector2.DistanceSquared(GenerationExtents, other.GenerationExtents) < invisible * invisible
            && Vector2.DistanceSquared(Pivot, other.Pivot) < invisible * invisible
            && this == other with { GenerationExtents = GenerationExtents, Pivot = Pivot };
    }
}
