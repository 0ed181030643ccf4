using System.Text;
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
        BidiSetting = BidiSetting.UseGlobalFlag;
    }

    /// <summary>What new labels start with; the program sets all three before the first screen.</summary>
    [field: ThreadStatic]
    public static IFont? DefaultFont { get; set; }

    /// <summary>A lighter font for texts of more than a line.</summary>
    [field: ThreadStatic]
    public static IFont? ReadingFont { get; set; }

    [field: ThreadStatic]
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

    /// <summary>Whether labels can show a character. Without a font, which only tests lack, they can show all.</summary>
    public static bool CanShow(Rune character)
    {
        Span<char> halves = stackalloc char[2];
        foreach (var half in halves[..character.EncodeToUtf16(halves)])
        {
            if (DefaultFont?.TryGetAdvance(half, 1, FontStyle.Normal, out _) == false)
                return false;
        }
        return true;
    }

    /// <summary>Has the labels of all screens run as a language does.</summary>
    public static void RunAs(BidiMode language)
    {
        // In a sentence that runs from the left, a name from the right must not turn the words around it.
        var mode = language == BidiMode.RightToLeft ? BidiMode.DetectFromText : language;
        if (GlobalBidiMode == mode)
            return;
        GlobalBidiMode = mode;
        var labels = new List<GameText>();
        foreach (var root in Stage.Current.Roots)
            root.GetAllInChildren(labels, includeInactive: true);
        labels.ForEach(static label => label.MarkVerticesDirty());
    }
}
