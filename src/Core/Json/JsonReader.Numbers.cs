using System.Globalization;

namespace CrumbClub.Core;

internal ref partial struct JsonReader
{
    // Whole numbers up to 2^53 and powers of ten up to 1e22 are exact doubles, so one division rounds correctly.
    private const long c_largestExactDigits = 1L << 53;
    private static readonly double[] s_exactPowers =
    [
        1e0, 1e1, 1e2, 1e3, 1e4, 1e5, 1e6, 1e7, 1e8, 1e9, 1e10, 1e11,
        1e12, 1e13, 1e14, 1e15, 1e16, 1e17, 1e18, 1e19, 1e20, 1e21, 1e22,
    ];

    /// <summary>A double when there is a point or an exponent, else an integer, which wraps when too large.</summary>
    private object ReadNumber()
    {
        var start = m_index;
        var isNegative = m_json[m_index] == '-';
        if (isNegative)
            m_index++;
        var digits = 0UL;
        var digitCount = SkipDigits(ref digits);
        if (m_index == m_json.Length || m_json[m_index] is not ((byte)'.' or (byte)'e' or (byte)'E'))
            return isNegative ? -(long)digits : (long)digits;

        var decimals = 0;
        if (m_json[m_index] == '.')
        {
            m_index++;
            decimals = SkipDigits(ref digits);
            digitCount += decimals;
        }
        if (digitCount == 0)
            return double.NaN;
        var hasExponent = SkipExponent();
        if (hasExponent || digitCount > 18 || digits > c_largestExactDigits || decimals >= s_exactPowers.Length)
            return double.Parse(m_json[start..m_index], NumberStyles.Float, CultureInfo.InvariantCulture);
        var value = digits / s_exactPowers[decimals];
        return isNegative ? -value : value;
    }

    private int SkipDigits(ref ulong digits)
    {
        var start = m_index;
        for (; m_index < m_json.Length; m_index++)
        {
            var digit = (uint)(m_json[m_index] - '0');
            if (digit > 9)
                break;
            digits = unchecked((digits * 10) + digit);
        }
        return m_index - start;
    }

    /// <summary>Moves past an exponent; an E without digits is left for the next token.</summary>
    private bool SkipExponent()
    {
        var end = m_index;
        if (end == m_json.Length || m_json[end] is not ((byte)'e' or (byte)'E'))
            return false;
        end++;
        if (end < m_json.Length && m_json[end] is (byte)'+' or (byte)'-')
            end++;
        var firstDigit = end;
        while (end < m_json.Length && m_json[end] is >= (byte)'0' and <= (byte)'9')
            end++;
        if (end == firstDigit)
            return false;
        m_index = end;
        return true;
    }
}
