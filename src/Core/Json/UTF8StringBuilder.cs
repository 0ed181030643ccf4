/*
 * Collects UTF-8 bytes in an array from a starting offset. Each method makes sure of room through
 * Reserve or Grow, writes at Offset and then moves Offset on. As a mutable struct it must be kept
 * in one variable or passed by ref, because a copy keeps its own offset. Growth swaps in a new
 * array, so Buffer must be read again after adding.
 */
using System.Globalization;
using System.Text;

namespace CrumbClub.Core;

/// <summary>Appends text to a byte array as UTF-8.</summary>
internal struct UTF8StringBuilder(byte[] buffer, int offset = 0, bool autoResizeBuffer = true)
{
    private readonly bool m_autoResizeBuffer = autoResizeBuffer;

    public byte[] Buffer { get; private set; } = buffer;

    /// <summary>Index of the next byte to write.</summary>
    public int Offset { get; private set; } = offset;

    public readonly ReadOnlySpan<byte> Written => Buffer.AsSpan(0, Offset);

    public void Add(byte value)
    {
        if (Offset == Buffer.Length)
            Grow(1);
        Buffer[Offset++] = value;
    }

    public void Add(ReadOnlySpan<byte> bytes)
    {
        bytes.CopyTo(Reserve(bytes.Length));
        Offset += bytes.Length;
    }

    public void Add(byte value, int count)
    {
        Reserve(count)[..count].Fill(value);
        Offset += count;
    }

    /// <summary>Adds characters that are known to be ASCII.</summary>
    public void AddAscii(ReadOnlySpan<char> text)
    {
        Ascii.FromUtf16(text, Reserve(text.Length), out var written);
        Offset += written;
    }

    public void Add(Rune character) => Offset += character.EncodeToUtf8(Reserve(character.Utf8SequenceLength));

    public void Add<T>(T value, ReadOnlySpan<char> format = default)
        where T : IUtf8SpanFormattable
    {
        // The formatted text must fit in these bytes; the longest long, with its sign, takes 20.
        const int LongestNumber = 32;
        Span<byte> text = stackalloc byte[LongestNumber];
        value.TryFormat(text, out var length, format, CultureInfo.InvariantCulture);
        Add(text[..length]);
    }

    /// <summary>
    /// Returns all the space from Offset on, which may exceed length, and leaves Offset for the
    /// caller to move.
    /// </summary>
    private Span<byte> Reserve(int length)
    {
        if (Buffer.Length - Offset < length)
            Grow(length);
        return Buffer.AsSpan(Offset);
    }

    private void Grow(int length)
    {
        if (!m_autoResizeBuffer)
            throw new IndexOutOfRangeException("The buffer is too small for the text.");
        var grown = Buffer;
        // Doubles, unless that is too little: 16 bytes with 10 used and 100 wanted grow to 110.
        // The long product keeps the doubling from overflowing.
        var doubled = (int)Math.Min(2L * Buffer.Length, Array.MaxLength);
        Array.Resize(ref grown, Math.Max(doubled, checked(Offset + length)));
        Buffer = grown;
    }
}
