/*
 * Parses by recursive descent over a span of bytes, with m_index as the one cursor that all
 * methods move. NextToken classifies what comes next, and ReadValue passes the token to the method
 * that reads the rest, which for objects and arrays calls both again. Bad structure mostly yields
 * null instead of an exception, and whatever follows the first value is not read.
 */
using System.Buffers;

namespace CrumbClub.Core;

/// <summary>Reads one JSON document straight from its bytes.</summary>
internal ref partial struct JsonReader(ReadOnlySpan<byte> json)
{
    // Deeper than any real document, but too shallow to overflow the stack.
    private const int c_deepestNesting = 500;

    /// <summary>
    /// Boxed once, so that reading a boolean allocates nothing.
    /// </summary>
    private static readonly object s_true = true;
    private static readonly object s_false = false;
    private static readonly SearchValues<byte> s_wordBreaks = SearchValues.Create("\t\n\r \",:[]{}"u8);

    private readonly ReadOnlySpan<byte> m_json = json;
    private int m_index;
    /// <summary>
    /// Counts the objects and arrays now open; each normal way out of ReadObject and ReadArray
    /// lowers it again.
    /// </summary>
    private int m_depth;

    private enum Token : byte
    {
        None,
        CurlyOpen,
        CurlyClose,
        SquaredOpen,
        SquaredClose,
        Colon,
        Comma,
        String,
        Number,
        True,
        False,
        Null,
    }

    public object? ReadDocument() => ReadValue(NextToken());

    /// <summary>
    /// Punctuation and words are consumed whole, but of a string only the opening quote. Token.None
    /// stands for the end of the text as well as for an unknown word.
    /// </summary>
    private Token NextToken()
    {
        while (m_index < m_json.Length)
        {
            var value = m_json[m_index++];
            switch (value)
            {
                case (byte)' ' or (byte)'\n' or (byte)'\r' or (byte)'\t':
                    continue;
                case (byte)'"':
                    return Token.String;
                case (byte)',':
                    return Token.Comma;
                case (byte)':':
                    return Token.Colon;
                case (byte)'{':
                    return Token.CurlyOpen;
                case (byte)'}':
                    return Token.CurlyClose;
                case (byte)'[':
                    return Token.SquaredOpen;
                case (byte)']':
                    return Token.SquaredClose;
                case 0xFF:
                    return Token.None;
                case (byte)'-' or (>= (byte)'0' and <= (byte)'9'):
                    // Steps back because ReadNumber needs the sign or first digit itself.
                    m_index--;
                    return Token.Number;
                default:
                    m_index--;
                    return ReadWord();
            }
        }
        return Token.None;
    }

    private Token ReadWord()
    {
        // Holds at least one byte, since NextToken handles the breaks itself, so the cursor always
        // advances. An unknown word is skipped whole: it reads as null after a colon, but makes an
        // array that contains it null.
        var word = m_json[m_index..];
        var length = word.IndexOfAny(s_wordBreaks);
        if (length >= 0)
            word = word[..length];
        m_index += word.Length;
        if (word.SequenceEqual("true"u8))
            return Token.True;
        if (word.SequenceEqual("false"u8))
            return Token.False;
        return word.SequenceEqual("null"u8) ? Token.Null : Token.None;
    }

    private object? ReadValue(Token token) => token switch
    {
        Token.String => ReadString(),
        Token.Number => ReadNumber(),
        Token.CurlyOpen => ReadObject(),
        Token.SquaredOpen => ReadArray(),
        Token.True => s_true,
        Token.False => s_false,
        _ => null,
    };

    private Dictionary<string, object?>? ReadObject()
    {
        if (!Descend())
            return null;
        var entries = new Dictionary<string, object?>();
        while (true)
        {
            var token = NextToken();
            // Commas are skipped wherever a key may start, so doubled, missing and trailing ones
            // do no harm.
            while (token == Token.Comma)
                token = NextToken();
            if (token is Token.None or Token.CurlyClose)
            {
                m_depth--;
                // A text that ends before the closing brace gives null, not the entries read so
                // far.
                return token == Token.None ? null : entries;
            }

            var key = ReadString();
            if (NextToken() != Token.Colon)
            {
                m_depth--;
                return null;
            }
            // A repeated key keeps its last value.
            entries[key] = ReadValue(NextToken());
        }
    }

    private List<object?>? ReadArray()
    {
        if (!Descend())
            return null;
        var items = new List<object?>();
        while (true)
        {
            var token = NextToken();
            switch (token)
            {
                // Commas only separate, so [1,,2] gives two items, not three.
                case Token.Comma:
                    continue;
                case Token.None or Token.SquaredClose:
                    m_depth--;
                    return token == Token.None ? null : items;
                default:
                    items.Add(ReadValue(token));
                    break;
            }
        }
    }

    /// <summary>False when the document is nested too deep; all of it then reads as null.</summary>
    private bool Descend()
    {
        if (++m_depth <= c_deepestNesting)
            return true;
        // With the cursor at the end, each enclosing object or array next gets Token.None and
        // returns null too, up to the root.
        m_index = m_json.Length;
        return false;
    }
}
