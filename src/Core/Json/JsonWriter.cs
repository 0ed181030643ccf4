/*
 * Turns a value and whatever it contains into JSON text by recursion. SerialiseValue picks a
 * writer by runtime type; WriteArray and the WriteObject overloads call it again for their items,
 * with Open, Separate and Close placing brackets, commas and, when formatting is on, line breaks
 * and tabs. Strings pass through WriteString, which copies runs of plain characters and hands the
 * rest to WriteUnusual. Output is a struct with its own position, so a caller must read the result
 * from this writer's Output and not from the builder it passed in.
 */
using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;

namespace CrumbClub.Core;

/// <summary>Writes a tree of values as JSON.</summary>
internal ref struct JsonWriter(UTF8StringBuilder output, bool applyFormatting, bool disableCharacterReEncoding)
{
    /// <summary>
    /// Space to '~' is 95 characters; without the quote and the backslash 93 remain, and these can
    /// be copied as single bytes.
    /// </summary>
    private static readonly SearchValues<char> s_plainCharacters = SearchValues.Create(
        [.. Enumerable.Range(' ', '~' - ' ' + 1).Select(code => (char)code).Where(character => character is not ('"' or '\\'))]);

    private readonly bool m_applyFormatting = applyFormatting;
    private readonly bool m_disableCharacterReEncoding = disableCharacterReEncoding;
    private int m_depth;

    /// <summary>
    /// Must stay a field: its methods move the offset in place and JsonNumbers takes it by ref,
    /// which a property would not allow.
    /// </summary>
    public UTF8StringBuilder Output = output;

    public void SerialiseValue(object? value)
    {
        switch (value)
        {
            case null:
                Output.Add("null"u8);
                break;
            case string text:
                WriteString(text);
                break;
            case bool flag:
                Output.Add(flag ? "true"u8 : "false"u8);
                break;
            case double number:
                JsonNumbers.Write(ref Output, number);
                break;
            case long number:
                Output.Add(number);
                break;
            case int number:
                Output.Add(number);
                break;
            // IList comes before the dictionary cases, so a type that is both is written as an
            // array. A byte[] also lands here, as an array of numbers.
            case IList list:
                WriteArray(list);
                break;
            case Dictionary<string, object?> entries:
                WriteObject(entries);
                break;
            case IDictionary entries:
                WriteObject(entries);
                break;
            case IJsonEntries dictionary:
                WriteObject(dictionary);
                break;
            case float number:
                JsonNumbers.Write(ref Output, number);
                break;
            case decimal number:
                JsonNumbers.Write(ref Output, (double)number);
                break;
            case byte or sbyte or short or ushort or uint or ulong:
                Output.AddAscii(((IFormattable)value).ToString(null, CultureInfo.InvariantCulture));
                break;
            // A boxed enum does not match the integer cases, so a named enum value gets here and
            // is written as its name in quotes.
            default:
                WriteString(TextOf(value));
                break;
        }
    }

    private static string? TextOf(object value) =>
        value is IFormattable formattable
            ? formattable.ToString(null, CultureInfo.InvariantCulture)
            : value.ToString();

    private void WriteArray(IList list)
    {
        // A formatted array opens on a line of its own below its key, unlike an object, whose
        // brace follows the key.
        if (m_applyFormatting)
        {
            Output.Add((byte)'\n');
            Indent();
        }
        Open('[');
        for (var i = 0; i < list.Count; i++)
        {
            Separate(i);
            SerialiseValue(list[i]);
        }
        Close(']');
    }

    private void WriteObject(Dictionary<string, object?> entries)
    {
        Open('{');
        var count = 0;
        foreach (var (key, value) in entries)
        {
            Separate(count++);
            WriteEntry(key, value);
        }
        Close('}');
    }

    private void WriteObject(IDictionary entries)
    {
        Open('{');
        var count = 0;
        foreach (DictionaryEntry entry in entries)
        {
            Separate(count++);
            WriteEntry(entry.Key as string ?? TextOf(entry.Key), entry.Value);
        }
        Close('}');
    }

    private void WriteObject(IJsonEntries dictionary)
    {
        Open('{');
        var count = 0;
        foreach (var (key, value) in dictionary.Entries)
        {
            Separate(count++);
            WriteEntry(key as string ?? TextOf(key), value);
        }
        Close('}');
    }

    /// <summary>
    /// An empty key skips the check because DecodeLastFromUtf16 does not return Done for it. A lone
    /// half elsewhere in the key is caught later by WriteUnusual. A null key is written as "".
    /// </summary>
    private void WriteEntry(string? key, object? value)
    {
        // Half a surrogate pair at the end of a value is dropped; doing so for keys could make two of them equal.
        if (!string.IsNullOrEmpty(key) && Rune.DecodeLastFromUtf16(key, out _, out _) != OperationStatus.Done)
            throw new ArgumentException("A key ends with half of a surrogate pair.");
        WriteString(key);
        Output.Add((byte)':');
        if (m_applyFormatting)
            Output.Add((byte)' ');
        SerialiseValue(value);
    }

    private void Open(char bracket)
    {
        Output.Add((byte)bracket);
        if (m_applyFormatting)
            Output.Add((byte)'\n');
        m_depth++;
    }

    private void Close(char bracket)
    {
        // The depth drops before Indent, so the closing bracket stands one tab to the left of the
        // items.
        m_depth--;
        if (m_applyFormatting)
        {
            Output.Add((byte)'\n');
            Indent();
        }
        Output.Add((byte)bracket);
    }

    /// <summary>
    /// Runs before each item; index 0 gets no comma. With formatting, each item after the first
    /// costs a comma, a newline and m_depth tabs, and the newline before the first item comes from
    /// Open.
    /// </summary>
    private void Separate(int index)
    {
        if (index > 0)
            Output.Add((byte)',');
        if (!m_applyFormatting)
            return;
        if (index > 0)
            Output.Add((byte)'\n');
        Indent();
    }

    private void Indent() => Output.Add((byte)'\t', m_depth);

    private void WriteString(ReadOnlySpan<char> text)
    {
        Output.Add((byte)'"');
        while (text.Length > 0)
        {
            // For a"b the index is 1, so a is copied; then it is 0 and WriteUnusual writes \" and
            // returns 1; then it is -1, which means that the whole rest, b, is plain.
            var plain = text.IndexOfAnyExcept(s_plainCharacters);
            if (plain != 0)
            {
                plain = plain < 0 ? text.Length : plain;
                Output.AddAscii(text[..plain]);
                text = text[plain..];
                continue;
            }
            text = text[WriteUnusual(text)..];
        }
        Output.Add((byte)'"');
    }

    /// <summary>Writes the first character, escaped if necessary, and returns how many code units it took.</summary>
    private int WriteUnusual(ReadOnlySpan<char> text)
    {
        var letter = text[0] switch
        {
            '"' => '"',
            '\\' => '\\',
            '\b' => 'b',
            '\t' => 't',
            '\n' => 'n',
            '\f' => 'f',
            '\r' => 'r',
            _ => '\0',
        };
        if (letter != '\0')
        {
            Output.Add((byte)'\\');
            Output.Add((byte)letter);
            return 1;
        }

        // A lone half at the very end is skipped without output, yet counted, so that the loop in
        // WriteString ends.
        if (char.IsSurrogate(text[0]) && text.Length == 1)
            return 1;
        if (Rune.DecodeFromUtf16(text, out var character, out var length) != OperationStatus.Done)
            throw new ArgumentException("The text holds half of a surrogate pair.");
        if (m_disableCharacterReEncoding)
        {
            Output.Add(character);
            return length;
        }
        foreach (var unit in text[..length])
        {
            Output.Add("\\u"u8);
            Output.Add((ushort)unit, "x4");
        }
        return length;
    }
}
