using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>The label of the game's screens: it starts in the game's font and understands the tags of the game's texts.</summary>
public sealed class GameText : SmartText
{
    private string m_source = "";

    public GameText()
    {
        FontData = FontData with { Font = DefaultFont, FontSize = 34 };
        ImageSet = DefaultImageSet;
        BidiSetting = BidiSetting.DetectFromText;
    }

    /// <summary>What new labels start with; the program sets all three before the first screen.</summary>
    public static IFont? DefaultFont { get; set; }

    /// <summary>A lighter font for texts of more than a line.</summary>
    public static IFont? ReadingFont { get; set; }

    public static InlineImageSet? DefaultImageSet { get; set; }

    public override string Text
    {
        get => m_source;
        set
        {
            m_source = value ?? "";
            base.Text = RichText ? GameMarkup.Translate(m_source, FontSize) : m_source;
        }
    }
}
