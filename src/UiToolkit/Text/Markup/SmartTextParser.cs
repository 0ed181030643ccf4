using System.Buffers;

namespace CrumbClub.UiToolkit;

/// <summary>Finds the markup in a text: bold, italic, scaled, coloured and styled runs, images and escapes.</summary>
public static class SmartTextParser
{
    public enum TagType
    {
        Bold,
        Italic,
        Scale,
        Color,
        Image,
        CustomStyle,
        LessThan,
        GreaterThan,
        ZeroWidthSpace,
        NonBreakingSpace
    }

    public enum TagMode
    {
        Opening,
        Closing,
        SelfClosing
    }

    /// <summary>A tag and the places of its "&lt;", of the end of its name and of what follows its "&gt;".</summary>
    public readonly record struct Tag(TagType Type, TagMode Mode, int TagStart, int AttributeStart, int ContentStart);

    /// <summary>The names of the tags, in the order of their types.</summary>
    private static readonly string[] s_tagNames = ["b", "i", "s", "c", "img", "cs", "lt", "gt", "zwsp", "nbsp"];

    private static readonly SearchValues<char> s_delimiters = SearchValues.Create(" />=\n\r\t");
    private static readonly Stack<TagType> s_openTags = new();

    /// <summary>Lists the tags of a text; none when they do not nest, and then the text is to be shown as it is written.</summary>
    public static void Parse(string text, List<Tag> result)
    {
        result.Clear();
        var position = 0;
        while (position < text.Length && ParseTag(text, ref position, result))
        {
        }

        if (!IsNested(result))
            result.Clear();
    }

    /// <summary>What stands after the "=" of a tag, up to the next delimiter.</summary>
    public static ReadOnlySpan<char> GetAttributeValue(ReadOnlySpan<char> text, int start)
    {
        if (start >= text.Length || text[start] != '=')
            return default;
        return UpToDelimiter(text[(start + 1)..]);
    }

    private static bool ParseTag(string text, ref int position, List<Tag> result)
    {
        var tagStart = text.IndexOf('<', position);
        if (tagStart < 0)
            return false;
        var close = text.IndexOf('>', tagStart);
        if (close < 0)
            return false;

        var nameStart = tagStart + 1;
        var mode = TagMode.Opening;
        if (text[close - 1] == '/')
        {
            mode = TagMode.SelfClosing;
        }
        else if (text[nameStart] == '/')
        {
            mode = TagMode.Closing;
            nameStart++;
        }

        var name = UpToDelimiter(text.AsSpan(nameStart));
        if (FindType(name, mode) is { } type)
        {
            result.Add(new Tag(type, mode, tagStart, nameStart + name.Length, close + 1));
            position = close + 1;
        }
        else
        {
            position = nameStart;
        }

        return true;
    }

    private static TagType? FindType(ReadOnlySpan<char> name, TagMode mode)
    {
        for (var i = 0; i < s_tagNames.Length; i++)
        {
            if (!name.Equals(s_tagNames[i], StringComparison.OrdinalIgnoreCase))
                continue;
            var type = (TagType)i;
            return mode == TagMode.SelfClosing || IsRun(type) ? type : null;
        }

        return null;
    }

    private static bool IsRun(TagType type) =>
        type is TagType.Bold or TagType.Italic or TagType.Scale or TagType.Color or TagType.CustomStyle;

    private static bool IsNested(List<Tag> tags)
    {
        s_openTags.Clear();
        foreach (var tag in tags)
        {
            if (tag.Mode == TagMode.Opening)
                s_openTags.Push(tag.Type);
            else if (tag.Mode == TagMode.Closing && (!s_openTags.TryPop(out var open) || open != tag.Type))
                return false;
        }

        return s_openTags.Count == 0;
    }

    private static ReadOnlySpan<char> UpToDelimiter(ReadOnlySpan<char> text)
    {
        var end = text.IndexOfAny(s_delimiters);
        return end < 0 ? text : text[..end];
    }
}
