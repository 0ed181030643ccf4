/*
 * Turns a marked text into measured characters, from which TextWalker and WordWrapper fill their
 * lines. After Start, they loop until IsAtEnd: Next moves Position on and applies any tag it
 * passes, then TryMeasure measures what Next returned. That order matters, because TryMeasure
 * takes the style, position and image from the state that Next left. Position, the index of the
 * next tag and the style stack move forward together, so a reader serves one walk at a time.
 */
using CrumbClub.Engine;
using static CrumbClub.UiToolkit.SmartTextParser;

namespace CrumbClub.UiToolkit;

/// <summary>Reads a text character by character, in the style that holds at each. A tag is read as one character.</summary>
internal sealed class StyledTextReader
{
    /// <summary>Returned by <see cref="Next"/> for tags that only change the style.</summary>
    private const char c_nothing = '\r';

    private const char c_image = '\0';

    private readonly TextStyles m_styles = new();
    private MarkedText m_text = new();
    private IFont? m_font;
    private bool m_draws;
    private float m_lineHeightRatio = 1;
    private int m_nextTag;
    /// <summary>
    /// Handed from Next to TryMeasure, which clears it, so each image is measured once.
    /// </summary>
    private InlineImageInfo? m_lastImage;

    /// <summary>Just after the character read last.</summary>
    public int Position { get; private set; }

    public bool IsAtEnd => Position >= m_text.Characters.Length;

    /// <summary>The height of a line without characters.</summary>
    public float EmptyLineHeight => LineHeight(m_styles.Current.FontSize);

    /// <summary>Starts anew; <paramref name="draws"/> also puts all letters into the font's texture.</summary>
    public void Start(MarkedText text, IFont font, int baseFontSize, bool draws)
    {
        m_text = text;
        m_font = font;
        m_draws = draws;
        m_lineHeightRatio = font.LineHeight / font.FontSize;
        if (draws)
            RequestCharacters(baseFontSize);

        // Requesting the letters has already taken the styles through all tags, so they return to
        // the base style here before reading begins.
        m_styles.Start(text, baseFontSize);
        Position = 0;
        m_nextTag = 0;
    }

    public char Next()
    {
        if (!IsAtTag)
            return m_text.Characters[Position++];

        var tag = PassTag();
        if (tag.Type != TagType.Image)
            return CharacterOf(tag.Type);
        // Without an image set this is null, and the tag then counts as invisible.
        m_lastImage = m_text.ImageSet?.GetByKey(GetAttributeValue(m_text.Text, tag.AttributeStart));
        return m_lastImage is null ? c_nothing : c_image;
    }

    /// <summary>Passes over the rest of the line; false when the text ends with it.</summary>
    public bool SkipLine()
    {
        while (!IsAtEnd)
        {
            // Tags in the skipped part still change the style, so that the next line starts in the
            // right one. A line feed inside a tag does not end the line.
            if (IsAtTag)
                PassTag();
            else if (m_text.Characters[Position++] == '\n')
                return true;
        }

        return false;
    }

    /// <summary>Measures the character that was read last; false if it is invisible.</summary>
    public bool TryMeasure(char character, out CharData data)
    {
        var style = m_styles.Current;
        // For a tag, the stored position is that of its closing bracket: an escape from 5 to 8
        // moves Position to 9 and is stored at 8.
        data = new CharData
        {
            Position = Position - 1,
            Character = character,
            Colour = style.Colour,
            LineHeight = LineHeight(style.FontSize)
        };
        switch (character)
        {
            // A real carriage return in the text equals c_nothing and is dropped here too.
            case c_nothing or UnicodeData.ZWNJ or UnicodeData.ZWJ or UnicodeData.LRM or UnicodeData.RLM or UnicodeData.NonChar:
                return false;
            case c_image:
                // The text itself may contain a NUL character, which has no image.
                if (m_lastImage is null)
                    return false;
                data.Image = m_lastImage;
                data.Size = style.GlyphHeight;
                data.Advance = (int)m_lastImage.GetSpriteWidth(style.GlyphHeight);
                m_lastImage = null;
                break;
            default:
                if (!TryFindLetter(character, style, ref data))
                    return false;
                break;
        }

        data.Advance += style.CharacterSpacing;
        return true;
    }

    /// <summary>The "…" in the text's own style; empty when the font has none.</summary>
    public CharData MeasureEllipsis()
    {
        const char ellipsis = '\u2026';
        ref readonly var settings = ref m_text.Settings;
        var style = new TextStyle(settings.FontStyle, settings.FontSize, settings.FontSize, 0, settings.Colour);
        // LineHeight stays 0, so the mark never makes a line higher; TextWalker sets its position
        // when it cuts.
        var data = new CharData { Character = ellipsis, Colour = settings.Colour };
        if (m_draws)
            Request([ellipsis], style);
        TryFindLetter(ellipsis, style, ref data);
        return data;
    }

    /// <summary>
    /// Looks at the next tag alone, which requires tags in ascending order and a Position that
    /// never jumps past the start of one.
    /// </summary>
    private bool IsAtTag => m_nextTag < m_text.Tags.Count && m_text.Tags[m_nextTag].TagStart == Position;

    private Tag PassTag()
    {
        var tag = m_text.Tags[m_nextTag++];
        Position = tag.ContentStart;
        m_styles.Apply(tag);
        return tag;
    }

    private bool TryFindLetter(char character, in TextStyle style, ref CharData data)
    {
        data.Size = style.FontSize;
        // Measuring without drawing needs only the advance, and the glyph stays unset.
        if (!m_draws)
            return m_font!.TryGetAdvance(character, style.FontSize, style.FontStyle, out data.Advance);

        if (!m_font!.TryGetGlyph(character, style.FontSize, style.FontStyle, out data.Glyph))
            return false;
        data.Advance = data.Glyph.Advance;
        // A missing outline does not reject the letter.
        if (m_text.Settings.OutlineColour is not null)
            m_font.TryGetGlyph(character, style.FontSize, style.FontStyle | FontStyle.Outline, out data.Outline);
        return true;
    }

    private void RequestCharacters(int baseFontSize)
    {
        var tags = m_text.Tags;
        m_styles.Start(m_text, baseFontSize);
        Request(RunAfter(-1), m_styles.Current);
        for (var i = 0; i < tags.Count; i++)
        {
            // The style changes first, since the run after a tag is shown in the style that the
            // tag leaves.
            m_styles.Apply(tags[i]);
            Request(RunAfter(i), m_styles.Current);
            // Escapes lie between the runs, so their characters are requested separately.
            var character = CharacterOf(tags[i].Type);
            if (character != c_nothing)
                Request([character], m_styles.Current);
        }
    }

    /// <summary>
    /// In a text of nine characters with tags at 1 to 3 and 5 to 8, the runs are 0..1, 4..5 and
    /// 9..9; Request skips the empty one.
    /// </summary>
    private ReadOnlySpan<char> RunAfter(int tag)
    {
        var tags = m_text.Tags;
        var start = tag < 0 ? 0 : tags[tag].ContentStart;
        var end = tag + 1 < tags.Count ? tags[tag + 1].TagStart : m_text.Characters.Length;
        return m_text.Characters[start..end];
    }

    private void Request(ReadOnlySpan<char> characters, in TextStyle style)
    {
        if (characters.IsEmpty)
            return;
        m_font!.RequestCharacters(characters, style.FontSize, style.FontStyle);
        if (m_text.Settings.OutlineColour is not null)
            m_font.RequestCharacters(characters, style.FontSize, style.FontStyle | FontStyle.Outline);
    }

    /// <summary>
    /// With a ratio of 1.2, size 30 gives 36.
    /// </summary>
    private float LineHeight(int fontSize) => m_lineHeightRatio * fontSize;

    private static char CharacterOf(TagType type) => type switch
    {
        TagType.LessThan => '<',
        TagType.GreaterThan => '>',
        TagType.ZeroWidthSpace => '\u200B',
        TagType.NonBreakingSpace => '\u00A0',
        _ => c_nothing
    };
}
