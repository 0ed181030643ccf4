using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>The font settings of a label as one value, which can be copied to other labels.</summary>
public record struct FontData()
{
    public IFont? Font;
    public int FontSize = 14;
    public FontStyle FontStyle;

    /// <summary>Whether the text takes the largest size between the two below at which it fits.</summary>
    public bool BestFit;
    public int MinSize = 10;
    public int MaxSize = 40;

    /// <summary>Aligns lines by the visible shapes of their letters, not by their advance widths.</summary>
    public bool AlignByGeometry;
    public Alignment Alignment;

    /// <summary>Whether markup is read.</summary>
    public bool RichText = true;
    public HorizontalWrapMode HorizontalOverflow;
    public VerticalWrapMode VerticalOverflow;

    /// <summary>Factor on the height of each line but the first.</summary>
    public float LineSpacing = 1;

    /// <summary>Extra room after each character, as a share of the font size.</summary>
    public float CharacterSpacing;

    /// <summary>The colour of a dark edge around the letters, if they are to have one.</summary>
    public Colour? Outline;
}
