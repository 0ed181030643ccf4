using System.Globalization;
using CrumbClub.Core;

namespace CrumbClub.Game.Interface;

/// <summary>Writes the huge numbers of the game: 1.23 K, 45.6 aa, and an exponent once the letters run out.</summary>
public static class ClickerNumberFormator
{
    /// <summary>Decimals can be 0 to one less than this.</summary>
    public const int MAX_PRECISION_FORMAT = 5;

    /// <summary>From here on a number could round up past the last suffix, so it gets an exponent.</summary>
    private const double c_lastSuffixed = 9.99995e248;

    private static readonly string[] s_precisionFormats = ["N0", "N1", "N2", "N3", "N4"];

    /// <summary>A suffix for each further three digits.</summary>
    private static readonly string[] s_suffixes =
    [
        "THOUSAND", "MILLION", "BILLION", "TRILLION", .. Letters('a', 2), .. Letters('A', 2), .. Letters('a', 3),
    ];

    private static readonly string[] s_shortSuffixIDs = [.. s_suffixes.Select(suffix => $"SUFFIX_{suffix}_SHORT")];
    private static readonly string[] s_longSuffixIDs = [.. s_suffixes.Select(suffix => $"SUFFIX_{suffix}")];

    public static string FormatDouble(double value, int symbolPrecision, int decimalPrecision, bool shortSuffix)
    {
        var number = GetNumberComponents(value, symbolPrecision, decimalPrecision, shortSuffix);
        return number.Suffix.Length > 0 ? LocalizationUtil.KeepOrder(number.Full) : number.Full;
    }

    /// <param name="symbolPrecision">Decimals of a number with a suffix.</param>
    /// <param name="decimalPrecision">Decimals of a number below 1,000.</param>
    public static NumberComponents GetNumberComponents(
        double a, int symbolPrecision, int decimalPrecision, bool shortSuffix)
    {
        var rounded = Math.Round(a, 6);
        var size = Math.Abs(rounded);
        if (size < 1000)
            return new NumberComponents(Write(size, decimalPrecision), "", rounded < 0);
        if (!double.IsFinite(size))
        {
            Log.Warning(LogID.GAME_FRONTEND, "Could not split components for string: {0}", size);
            return new NumberComponents("", "", rounded < 0);
        }

        var hasSuffix = size < c_lastSuffixed;
        // The text carries the rounding, so that 999,999.7 is a million and not a thousand thousands.
        var text = size.ToString(hasSuffix ? "e4" : "e2", CultureInfo.InvariantCulture);
        var split = text.IndexOf("e+", StringComparison.Ordinal);
        var mantissa = double.Parse(text.AsSpan(0, split), CultureInfo.InvariantCulture);
        var exponent = int.Parse(text.AsSpan(split + 2), CultureInfo.InvariantCulture);
        if (!hasSuffix)
        {
            var word = shortSuffix ? "" : LocalizationUtil.GetLocalization("SUFFIX_ILLION");
            return new NumberComponents(Write(mantissa, symbolPrecision), $"E+{exponent}{word}", rounded < 0);
        }

        var suffixID = (shortSuffix ? s_shortSuffixIDs : s_longSuffixIDs)[(exponent / 3) - 1];
        var digits = Write(mantissa * Math.Pow(10, exponent % 3), symbolPrecision);
        return new NumberComponents(digits, LocalizationUtil.GetLocalization(suffixID), rounded < 0);
    }

    private static string Write(double value, int precision)
    {
        if (precision >= MAX_PRECISION_FORMAT)
        {
            Log.Error(LogID.GAME_FRONTEND, "Do not support precision higher than {0}. Increase this in NumberFormatter()", MAX_PRECISION_FORMAT - 1);
            precision = MAX_PRECISION_FORMAT - 1;
        }

        return value.ToString(s_precisionFormats[precision], LocalizationUtil.Culture);
    }

    private static IEnumerable<string> Letters(char first, int length) =>
        Enumerable.Range(0, 26).Select(letter => new string((char)(first + letter), length));
}
