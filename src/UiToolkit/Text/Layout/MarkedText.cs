using System.Numerics;

namespace CrumbClub.UiToolkit;

/// <summary>A text with its settings, its tags and the characters to draw, whose positions are the same as in the text.</summary>
internal sealed class MarkedText
{
    private const int c_leastCapacity = 128;

    private BidiContext m_bidi = new(0);
    private SmartTextGenerationSettings m_settings;

    public string Text { get; private set; } = "";

    public ref readonly SmartTextGenerationSettings Settings => ref m_settings;

    public InlineImageSet? ImageSet { get; private set; }

    public List<SmartTextParser.Tag> Tags { get; } = [];

    public BidiContext Bidi => m_bidi;

    public ReadOnlySpan<char> Characters => m_bidi.Text.AsSpan(0, m_bidi.Length);

    /// <summary>Returns false when nothing differs from what was set before.</summary>
    public bool Set(string text, in SmartTextGenerationSettings settings, InlineImageSet? imageSet)
    {
        if (text == Text && settings.IsLike(m_settings) && imageSet == ImageSet)
            return false;

        (Text, m_settings, ImageSet) = (text, settings, imageSet);
        if (m_bidi.Capacity < text.Length)
            m_bidi = new BidiContext(Math.Max(c_leastCapacity, (int)BitOperations.RoundUpToPowerOf2((uint)text.Length)));
        BidiEmbedding.ProcessRTL(text, settings.BidiMode, settings.BidiMode != BidiMode.Off, m_bidi);
        ArabicReformatting.JoinMarks(m_bidi);

        if (settings.RichText)
            SmartTextParser.Parse(text, Tags);
        else
            Tags.Clear();
        return true;
    }
}
