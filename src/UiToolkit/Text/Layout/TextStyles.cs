/*
 * Tracks the style at a reading position as a stack. Start pushes the base style and must come
 * before Current or Apply, which then takes the tags in text order. Closing tags pop without a
 * look at their type, so the tags have to nest; SmartTextParser.Parse clears its list when they do
 * not.
 */
using System.Globalization;
using CrumbClub.Engine;
using static CrumbClub.UiToolkit.SmartTextParser;

namespace CrumbClub.UiToolkit;

/// <summary>The styles that hold at one place of a text: each opening tag adds one, its closing tag takes it away.</summary>
internal sealed class TextStyles
{
    private readonly Stack<TextStyle> m_styles = new();
    private MarkedText m_text = new();
    private int m_baseFontSize;

    public TextStyle Current => m_styles.Peek();

    public void Start(MarkedText text, int baseFontSize)
    {
        m_text = text;
        m_baseFontSize = baseFontSize;
        m_styles.Clear();
        m_styles.Push(new TextStyle(text.Settings.FontStyle, baseFontSize, baseFontSize, Spacing(baseFontSize),
            text.Settings.Colour));
    }

    /// <summary>
    /// Self-closing tags leave the stack alone. An opening tag pushes even an unchanged style, so
    /// that its closing tag has an entry to remove.
    /// </summary>
    public void Apply(in Tag tag)
    {
        if (tag.Mode == TagMode.Closing)
            m_styles.Pop();
        else if (tag.Mode == TagMode.Opening)
            m_styles.Push(Changed(Current, tag.Type, GetAttributeValue(m_text.Text, tag.AttributeStart)));
    }

    private TextStyle Changed(in TextStyle style, TagType type, ReadOnlySpan<char> attribute) => type switch
    {
        TagType.Bold => style with { FontStyle = style.FontStyle | FontStyle.Bold },
        TagType.Italic => style with { FontStyle = style.FontStyle | FontStyle.Italic },
        TagType.Scale => Scaled(style, attribute),
        TagType.Color => style with { Colour = Coloured(style.Colour, attribute) },
        TagType.CustomStyle => Restyled(style, attribute),
        _ => style
    };

    private TextStyle Scaled(in TextStyle style, ReadOnlySpan<char> attribute)
    {
        // A missing or unreadable factor keeps the style; the invariant culture expects a decimal
        // point whatever the user's locale.
        if (!float.TryParse(attribute, CultureInfo.InvariantCulture, out var factor))
            return style;
        // Nested scales do not multiply: at base size 15, a factor of 0.5 gives 7 inside any other
        // scale, as the cast truncates 7.5.
        var size = (int)(factor * m_baseFontSize);
        return style with { FontSize = size, GlyphHeight = size, CharacterSpacing = Spacing(size) };
    }

    private static Colour32 Coloured(Colour32 current, ReadOnlySpan<char> attribute)
    {
        if (Colour.TryParseHtml(attribute, out var colour))
            return colour;
        if (MasterColourList.Instance is not { } colours)
            return current;
        var entry = colours.GetColour(attribute);
        return WithAlphaOf(entry.Colour, current, entry.OverrideAlpha);
    }

    private TextStyle Restyled(in TextStyle style, ReadOnlySpan<char> attribute)
    {
        if (CustomStylesList.Instance is not { } styles)
            return style;
        var (fontStyle, scale, colour, overrideAlpha) = styles.GetStyle(attribute);
        // The font style is replaced, so an outer bold is lost unless the custom style has it,
        // while image height and spacing stay.
        return style with
        {
            FontStyle = fontStyle,
            FontSize = (int)(scale * m_baseFontSize),
            Colour = WithAlphaOf(colour, style.Colour, overrideAlpha)
        };
    }

    /// <summary>
    /// Without the override, a colour of alpha 255 inside a style of alpha 128 gets 128.
    /// </summary>
    private static Colour32 WithAlphaOf(Colour32 colour, Colour32 current, bool overrideAlpha) =>
        overrideAlpha ? colour : colour with { A = current.A };

    private int Spacing(int fontSize) => (int)(m_text.Settings.CharacterSpacing * fontSize);
}
