/*
 * Decodes the strings and object keys of a document, starting behind the opening quote and leaving
 * m_index behind the closing one. ReadString copies plain text in one go; anything else goes to
 * ReadUnusualString, which hands escapes to ReadEscape and multi-byte characters to ReadSequence.
 */
using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Unicode;

namespace CrumbClub.Core;

internal ref partial struct JsonReader
{
    /// <summary>
    /// 0xFF never occurs in valid UTF-8, and the reader takes it as the end of the text.
    /// </summary>
    private static readonly SearchValues<byte> s_stringStops = SearchValues.Create((byte)'"', (byte)'\\', 0xFF);

    /// <summary>Reads up to the closing quote; the opening one has been read.</summary>
    private string ReadString()
    {
        var rest = m_json[m_index..];
        var length = rest.IndexOfAny(s_stringStops);
        // m_index hasn't moved yet, so the slow path starts again at the string's first byte.
        if (length < 0 || rest[length] != '"' || !Utf8.IsValid(rest[..length]))
            return ReadUnusualString();
        m_index += length + 1;
        return Encoding.UTF8.GetString(rest[..length]);
    }

    /// <summary>The slow path, byte by byte: for strings with escapes, without a closing quote or with invalid UTF-8.</summary>
    private string ReadUnusualString()
    {
        using var scope = new SharedStringBuilderScope();
        var text = scope.Builder;
        // Without a closing quote, the text read so far is the result.
        while (m_index < m_json.Length)
        {
            var value = m_json[m_index++];
            if (value is (byte)'"' or 0xFF)
                break;
            if (value == '\\')
                ReadEscape(text);
            else if (value < 0xC0)
                text.Append((char)value);
            else
                ReadSequence(text, value);
        }
        return text.ToString();
    }

    private void ReadEscape(StringBuilder text)
    {
        if (m_index == m_json.Length)
            return;
        // An escape letter not listed here is dropped together with its backslash.
        switch (m_json[m_index++])
        {
            case (byte)'"':
                text.Append('"');
                break;
            case (byte)'\\':
                text.Append('\\');
                break;
            case (byte)'/':
                text.Append('/');
                break;
            case (byte)'b':
                text.Append('\b');
                break;
            case (byte)'f':
                text.Append('\f');
                break;
            case (byte)'n':
                text.Append('\n');
                break;
            case (byte)'r':
                text.Append('\r');
                break;
            case (byte)'t':
                text.Append('\t');
                break;
            case (byte)'u':
                var digits = m_json[m_index..Math.Min(m_index + 4, m_json.Length)];
                if (digits.Length < 4)
                    throw new FormatException("The text ends within a \\u escape.");
                text.Append((char)ushort.Parse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture));
                m_index += 4;
                break;
        }
    }

    /// <summary>Decodes a multi-byte UTF-8 sequence without validating it; a truncated one is dropped.</summary>
    private void ReadSequence(StringBuilder text, byte lead)
    {
        // The lead byte tells how many bytes follow and holds the highest bits: C3 A9 gives 3,
        // then (3 << 6) | 0x29, which is U+00E9.
        var (more, bits) = lead switch
        {
            < 0xE0 => (1, lead & 0x1F),
            < 0xF0 => (2, lead & 0x0F),
            _ => (3, lead & 0x07),
        };
        if (m_json.Length - m_index < more)
        {
            // Moving to the end also stops the caller's loop, which returns the text before the
            // sequence.
            m_index = m_json.Length;
            return;
        }
        for (; more > 0; more--)
            bits = (bits << 6) | (m_json[m_index++] & 0x3F);
        if (lead < 0xF0)
        {
            text.Append((char)bits);
            return;
        }
        // Splits the code point into a surrogate pair: U+1F600 leaves 0xF600, which gives D83D and
        // DE00.
        bits -= 0x10000;
        text.Append((char)(0xD800 + (bits >> 10))).Append((char)(0xDC00 + (bits & 0x3FF)));
    }
}
