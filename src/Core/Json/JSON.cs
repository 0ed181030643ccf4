using System.Text;

namespace CrumbClub.Core;

/// <summary>
/// Reads and writes JSON as a tree of plain values: dictionaries from string, lists, strings, booleans, 64-bit
/// integers, doubles and null. The reader skips what it does not understand. Safe from any thread.
/// </summary>
public static class JSON
{
    private const int c_scratchSize = 65_536;
    private const int c_largestKeptScratch = 524_288;

    [ThreadStatic]
    private static byte[]? s_scratch;

    public static object? Deserialise(byte[]? utf8JsonString) =>
        utf8JsonString is null ? null : Deserialise(utf8JsonString, 0, utf8JsonString.Length);

    public static object? Deserialise(string? jsonString) =>
        jsonString is null ? null : Deserialise(Encoding.UTF8.GetBytes(jsonString));

    /// <summary>Reads from <paramref name="offset"/> up to the index <paramref name="count"/> of the array.</summary>
    public static object? Deserialise(byte[] utf8JsonString, int offset, int count) =>
        new JsonReader(utf8JsonString.AsSpan(offset..count)).ReadDocument();

    /// <summary>
    /// The value as text. Characters beyond ASCII are escaped unless <paramref name="disableCharacterReEncoding"/> is set.
    /// </summary>
    public static string Serialise(object? obj, bool applyFormatting = false, bool disableCharacterReEncoding = false) =>
        Encoding.UTF8.GetString(SerialiseToUtf8(obj, applyFormatting, disableCharacterReEncoding));

    /// <inheritdoc cref="Serialise"/>
    public static byte[] SerialiseToUtf8(
        object? obj, bool applyFormatting = false, bool disableCharacterReEncoding = false)
    {
        var scratch = s_scratch ?? new byte[c_scratchSize];
        // A value's ToString may serialise JSON itself, which must not overwrite this buffer.
        s_scratch = null;
        var writer = new JsonWriter(new UTF8StringBuilder(scratch), applyFormatting, disableCharacterReEncoding);
        try
        {
            writer.SerialiseValue(obj);
            return writer.Output.Written.ToArray();
        }
        finally
        {
            s_scratch = writer.Output.Buffer.Length < c_largestKeptScratch ? writer.Output.Buffer : scratch;
        }
    }

    /// <summary>Writes into the caller's buffer, which does not grow; returns the index after the last byte.</summary>
    public static int SerialiseToUtf8(
        object? obj, byte[] buffer, int offset, bool applyFormatting, bool disableCharacterReEncoding)
    {
        var output = new UTF8StringBuilder(buffer, offset, autoResizeBuffer: false);
        var writer = new JsonWriter(output, applyFormatting, disableCharacterReEncoding);
        writer.SerialiseValue(obj);
        return writer.Output.Offset;
    }
}
