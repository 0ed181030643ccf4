using CrumbClub.Core;
using static CrumbClub.Localisation.LocalisationManager;

namespace CrumbClub.Localisation;

/// <summary>Writes dates and times of day the way a language does.</summary>
public static class DateFormatter
{
    /// <summary>Writes the date without converting its time zone, in the current language unless another is given.</summary>
    public static string ToFormatedDate(
        DateTime dateTime, FormatStyle style, bool shortMonth, LanguageDetails? languageDetails = null)
    {
        var format = DetailsFor(languageDetails).DateFormat;
        return style switch
        {
            FormatStyle.TimeOnly => FormatTime(dateTime, format),
            FormatStyle.DateOnly => FormatDate(dateTime, format, shortMonth),
            _ => StringUtils.Format("{0} {1}", FormatDate(dateTime, format, shortMonth), FormatTime(dateTime, format)),
        };
    }

    /// <summary>The given language, the current one, or English: the first that knows how to write dates.</summary>
    internal static LanguageDetails DetailsFor(LanguageDetails? languageDetails)
    {
        languageDetails ??= LocalisationManager.Exists ? LocalisationManager.Instance.CurrentLanguageDetails : null;
        return languageDetails is { HasFormats: true } ? languageDetails : ValidLanguageDetails[ENGLISH];
    }

    private static string FormatDate(DateTime dateTime, DateTimeFormat format, bool shortMonth)
    {
        var months = shortMonth ? format.ShortMonths : format.LongMonths;
        object month = format.UseMonthNames ? months![dateTime.Month - 1] : dateTime.Month;
        return StringUtils.Format(format.DateFormat, dateTime.Day, month, dateTime.Year);
    }

    private static string FormatTime(DateTime dateTime, DateTimeFormat format)
    {
        if (format.Is24Hour)
            return StringUtils.Format(format.TimeFormat, dateTime.Hour, dateTime.Minute);
        // Midnight and noon are both called 12.
        var hour = (dateTime.Hour + 11) % 12 + 1;
        return StringUtils.Format(format.TimeFormat, hour, dateTime.Minute, dateTime.Hour < 12 ? format.AM : format.PM);
    }
}
