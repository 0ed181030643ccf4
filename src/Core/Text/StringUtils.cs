using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace CrumbClub.Core;

/// <summary>Composite formatting, and the text builders it borrows. Safe from any thread.</summary>
public static class StringUtils
{
    private static readonly ConcurrentQueue<StringBuilder> s_sharedStringBuilders = new([new StringBuilder()]);

    /// <summary>Borrows an empty builder; give it back with <see cref="Push"/>.</summary>
    public static StringBuilder Pop() =>
        s_sharedStringBuilders.TryDequeue(out var builder) ? builder : new StringBuilder();

    public static void Push(StringBuilder? builder)
    {
        if (builder is null)
            return;
        builder.Length = 0;
        s_sharedStringBuilders.Enqueue(builder);
    }

    /// <summary>Fills the numbered placeholders of <paramref name="format"/>, whatever the player's culture.</summary>
    public static string Format(string format, params ReadOnlySpan<object?> parameters)
    {
        using var scope = new SharedStringBuilderScope();
        return scope.Builder.AppendFormat(CultureInfo.InvariantCulture, format, parameters).ToString();
    }

    /// <summary>1234567 as "1,234,567".</summary>
    public static string FormatThousandSeperator(long value) => Format("{0:#,0}", value);

    /// <inheritdoc cref="FormatThousandSeperator(long)"/>
    public static string FormatThousandSeperator(float value) => Format("{0:#,0}", value);

    /// <summary>One byte for each pair of hexadecimal digits.</summary>
    public static byte[] HexToByteArray(string hex)
    {
        var bytes = new byte[hex.Length / 2];
        for (var start = 0; start < hex.Length; start += 2)
            bytes[start / 2] = byte.Parse(hex.AsSpan(start, 2), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
        return bytes;
    }
}
