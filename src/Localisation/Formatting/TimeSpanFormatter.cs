/*
 * Breaks a duration into days, hours, minutes and seconds and passes them to Write, which picks
 * the units to show and takes their wording from the language's details. DateFormatter.DetailsFor
 * chooses those details, so durations fall back to English by the same rule as dates.
 */
using CrumbClub.Core;
using static CrumbClub.Localisation.LocalisationManager;

namespace CrumbClub.Localisation;

/// <summary>Writes durations with their largest unit and the one just below it, in the words of a language.</summary>
public static class TimeSpanFormatter
{
    /// <summary>
    /// Lengths in seconds, for splitting a plain count: 90061 gives 1 day, 1 hour, 1 minute and 1
    /// second.
    /// </summary>
    private const int c_minute = 60;
    private const int c_hour = 60 * c_minute;
    private const int c_day = 24 * c_hour;

    public static string ToString(
        int days, int hours, int minutes, int seconds, bool useShort, bool keepZeros, LanguageDetails? languageDetails = null) =>
        Write(days, hours, minutes, seconds, seconds != 0, useShort, keepZeros, DateFormatter.DetailsFor(languageDetails));

    /// <summary>Writes the seconds with decimals, such as "0.0".</summary>
    public static string ToString(
        int days, int hours, int minutes, double seconds, string secondsDecimalFormat, bool useShort, bool keepZeros,
        LanguageDetails? languageDetails = null)
    {
        var details = DateFormatter.DetailsFor(languageDetails);
        // The number becomes text here, because the decimals need both the caller's format and the
        // language's own separator.
        var text = seconds.ToString(secondsDecimalFormat, details.CultureInfo);
        // Zero is judged by the number, since its text, such as "0.0", is never empty.
        return Write(days, hours, minutes, text, seconds != 0, useShort, keepZeros, details);
    }

    /// <summary>
    /// The remainder of TotalSeconds keeps the fraction that Seconds drops: 90.5 seconds give 1
    /// minute and 30.5.
    /// </summary>
    public static string ToFormattedString(
        TimeSpan timeSpan, bool useSecondsDecimals, string secondsDecimalFormat, bool useShort, bool keepZeros,
        LanguageDetails? languageDetails = null) => useSecondsDecimals
            ? ToString(timeSpan.Days, timeSpan.Hours, timeSpan.Minutes, timeSpan.TotalSeconds % c_minute, secondsDecimalFormat, useShort, keepZeros, languageDetails)
            : ToString(timeSpan.Days, timeSpan.Hours, timeSpan.Minutes, timeSpan.Seconds, useShort, keepZeros, languageDetails);

    /// <param name="time">Whole seconds.</param>
    public static string UnixTimeSpanToFormattedString(
        long time, bool useShort, bool keepZeros, LanguageDetails? languageDetails = null) =>
        ToString(
            (int)(time / c_day), (int)(time % c_day / c_hour), (int)(time % c_hour / c_minute), (int)(time % c_minute),
            useShort, keepZeros, languageDetails);

    /// <summary>
    /// Expects units already carried over, as 90 minutes with 0 hours would be written as 90
    /// minutes. Smaller units are cut off, not rounded: 1 day, 0 hours and 59 minutes gives the day
    /// alone, or with keepZeros the day and 0 hours.
    /// </summary>
    private static string Write(
        int days, int hours, int minutes, object seconds, bool hasSeconds, bool useShort, bool keepZeros, LanguageDetails details)
    {
        var format = useShort ? details.TimeSpanFormatShort : details.TimeSpanFormatLong;
        if (days > 0)
            return Join(format.Days, days, format.Hours, hours, hours != 0 || keepZeros);
        if (hours > 0)
            return Join(format.Hours, hours, format.Minutes, minutes, minutes != 0 || keepZeros);
        if (minutes > 0)
            return Join(format.Minutes, minutes, format.Seconds, seconds, hasSeconds || keepZeros);
        // A duration of zero gives an empty string unless zeros are kept.
        return hasSeconds || keepZeros ? StringUtils.Format(format.Seconds, seconds) : "";

        string Join(string largeFormat, int large, string smallFormat, object small, bool showSmall)
        {
            var text = StringUtils.Format(largeFormat, large);
            return showSmall ? text + details.TimeSpanDelimeter + StringUtils.Format(smallFormat, small) : text;
        }
    }
}
