using System.Globalization;
using CrumbClub.Engine;
using CrumbClub.Localisation;

namespace CrumbClub.Game.Interface;

/// <summary>Numbers, times and shares as the game's screens write them.</summary>
public static class UtilStringFormator
{
    /// <summary>Longer times are shown as this one.</summary>
    private const double c_longestTime = 1e9;

    /// <summary>A big number with a suffix, as nearly every screen shows them.</summary>
    public static string FormatClickerNumber(
        double value, int decimalCount = 0, int symbolDecimalPlaces = 2, bool shortSuffix = true) =>
        ClickerNumberFormator.FormatDouble(value, symbolDecimalPlaces, decimalCount, shortSuffix);

    /// <summary>What a cat eats, with a decimal while it is little: a level adds less than a whole bite then.</summary>
    public static string FormatOutput(double value) =>
        FormatClickerNumber(value, value < 10 && !double.IsInteger(Math.Round(value, 1)) ? 1 : 0);

    /// <summary>A whole number with all its digits.</summary>
    public static string FormatNumber(double value) => value.ToString("N0", LocalizationUtil.Culture);

    /// <summary>A timer icon and the time.</summary>
    public static string FormatTime(double seconds, Colour32 colour, bool milliseconds = false) =>
        FormatTime(TimeSpan.FromSeconds(double.IsNaN(seconds) ? 0 : Math.Clamp(seconds, -c_longestTime, c_longestTime)), colour, milliseconds);

    public static string FormatTime(
        TimeSpan time, Colour32 colour, bool milliseconds = false, bool showZeroMinutes = false) =>
        RichTextIconFormatter.GetTimerIcon(colour)
        + TimeSpanFormatter.ToFormattedString(time, milliseconds, "0.00", useShort: true, keepZeros: showZeroMinutes);

    /// <param name="unixTimeSpan">Whole seconds.</param>
    public static string FormatTime(long unixTimeSpan, Colour32 colour, bool showZeroMinutes) =>
        RichTextIconFormatter.GetTimerIcon(colour)
        + TimeSpanFormatter.UnixTimeSpanToFormattedString(unixTimeSpan, useShort: true, keepZeros: showZeroMinutes);

    /// <summary>A short time with tenths, for a fight.</summary>
    public static string FormatCompetitionTime(float time, Colour32 colour) =>
        RichTextIconFormatter.GetTimerIcon(colour)
        + TimeSpanFormatter.ToString(0, 0, 0, time, "0.0", useShort: true, keepZeros: true);

    /// <summary>"3 / 10".</summary>
    public static string ValueDivider(object a, object b, bool withSpaces) =>
        string.Format(CultureInfo.InvariantCulture, withSpaces ? "{0} / {1}" : "{0}/{1}", a, b);

    /// <param name="value">A share of 1.</param>
    public static string FormatPerentage(float value, bool showDecimal = false) =>
        (value * 100).ToString(showDecimal ? "0.00" : "0", LocalizationUtil.Culture) + "%";
}
