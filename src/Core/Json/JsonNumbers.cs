/*
 * Turns a double or float into JSON text in steps: zero, NaN and the infinities are written
 * directly, and other values are formatted by the runtime as short as possible. That text is
 * parsed again, and formatted with more digits if it doesn't give the same value. LayOut then
 * reduces it to bare digits and a decimal exponent, from which WritePlain or WriteWithExponent
 * builds the final form. Whole doubles below 1E+15 skip all this and go out as integers.
 */
using System.Globalization;

namespace CrumbClub.Core;

/// <summary>
/// Writes floating-point numbers with the fewest digits that read back the same: 0.0001 to below 1E+15 in plain
/// notation, all others with an exponent.
/// </summary>
internal static class JsonNumbers
{
    private const int c_lowestPlainExponent = -4;
    private const int c_highestPlainExponent = 14;
    private const double c_firstWithExponent = 1e15;
    /// <summary>
    /// Leaves room for a double's longest text, such as the 24 characters of
    /// -1.7976931348623157E+308.
    /// </summary>
    private const int c_longestText = 32;

    public static void Write(ref UTF8StringBuilder output, double value)
    {
        // Such values fit a long exactly. NaN and the infinities fail the first comparison, and
        // negative zero comes out as 0.
        if (Math.Abs(value) < c_firstWithExponent && Math.Truncate(value) == value)
        {
            output.Add((long)value);
            return;
        }
        if (WriteSpecial(ref output, value))
            return;
        Span<byte> text = stackalloc byte[c_longestText];
        value.TryFormat(text, out var length, default, CultureInfo.InvariantCulture);
        // The runtime's shortest form of a few powers of two is one digit too short.
        if (double.Parse(text[..length], NumberStyles.Float, CultureInfo.InvariantCulture) != value)
            value.TryFormat(text, out length, "G17", CultureInfo.InvariantCulture);
        LayOut(ref output, text[..length]);
    }

    public static void Write(ref UTF8StringBuilder output, float value)
    {
        // Whole floats have no shortcut through long, which would show digits beyond the float's
        // precision: 123456789f holds 123456792, but its shortest digits give 123456790.
        if (WriteSpecial(ref output, value))
            return;
        Span<byte> text = stackalloc byte[c_longestText];
        value.TryFormat(text, out var length, default, CultureInfo.InvariantCulture);
        if (float.Parse(text[..length], NumberStyles.Float, CultureInfo.InvariantCulture) != value)
            value.TryFormat(text, out length, "G9", CultureInfo.InvariantCulture);
        LayOut(ref output, text[..length]);
    }

    private static bool WriteSpecial(ref UTF8StringBuilder output, double value)
    {
        // Also true for negative zero, which loses its sign. LayOut relies on zero being handled
        // here.
        if (value == 0)
            output.Add((byte)'0');
        else if (double.IsNaN(value))
            output.Add("NaN"u8);
        else if (double.IsInfinity(value))
            output.Add(value > 0 ? "Infinity"u8 : "-Infinity"u8);
        else
            return false;
        return true;
    }

    /// <summary>Converts a number's text to the notation described above.</summary>
    private static void LayOut(ref UTF8StringBuilder output, ReadOnlySpan<byte> text)
    {
        if (text[0] == '-')
        {
            output.Add((byte)'-');
            text = text[1..];
        }
        var exponent = 0;
        var mark = text.IndexOf((byte)'E');
        if (mark >= 0)
        {
            exponent = int.Parse(text[(mark + 1)..], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
            text = text[..mark];
        }
        var point = text.IndexOf((byte)'.');
        // Now the power of ten of the first digit in the text, be it a zero or not: 0 for
        // "0.00012", 2 for "123.4".
        exponent += (point < 0 ? text.Length : point) - 1;

        Span<byte> all = stackalloc byte[c_longestText];
        var count = 0;
        foreach (var digit in text)
            if (digit != '.')
                all[count++] = digit;
        // Finds a digit, since zero never gets here. "0.00012" has four leading zeros, which
        // leaves the digits "12" and the exponent -4.
        var leadingZeros = all[..count].IndexOfAnyExcept((byte)'0');
        ReadOnlySpan<byte> digits = all[leadingZeros..count].TrimEnd((byte)'0');
        exponent -= leadingZeros;

        if (exponent is < c_lowestPlainExponent or > c_highestPlainExponent)
            WriteWithExponent(ref output, digits, exponent);
        else
            WritePlain(ref output, digits, exponent);
    }

    private static void WriteWithExponent(ref UTF8StringBuilder output, ReadOnlySpan<byte> digits, int exponent)
    {
        // The digits "15" with exponent -7 give 1.5E-7; a single digit gets no point.
        output.Add(digits[0]);
        if (digits.Length > 1)
        {
            output.Add((byte)'.');
            output.Add(digits[1..]);
        }
        output.Add(exponent < 0 ? "E-"u8 : "E+"u8);
        output.Add(Math.Abs(exponent));
    }

    private static void WritePlain(ref UTF8StringBuilder output, ReadOnlySpan<byte> digits, int exponent)
    {
        // The count of digits before the point. With "12", exponent -4 gives 0.00012 and exponent
        // 3 gives 1200; "12345" with exponent 1 gives 12.345.
        var wholeDigits = exponent + 1;
        if (wholeDigits <= 0)
        {
            output.Add("0."u8);
            output.Add((byte)'0', -wholeDigits);
            output.Add(digits);
            return;
        }
        output.Add(digits[..Math.Min(wholeDigits, digits.Length)]);
        output.Add((byte)'0', Math.Max(0, wholeDigits - digits.Length));
        if (digits.Length <= wholeDigits)
            return;
        output.Add((byte)'.');
        output.Add(digits[wholeDigits..]);
    }
}
