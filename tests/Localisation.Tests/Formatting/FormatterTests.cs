/*
 * Pins the exact texts that TimeSpanFormatter and DateFormatter produce for a language. Each case
 * takes its details from ValidLanguageDetails by key, so the tests need neither a stage nor a
 * manager.
 */
namespace CrumbClub.Localisation.Tests;

public sealed class FormatterTests
{
    /// <summary>
    /// 90061 seconds are 1 day, 1 hour, 1 minute and 1 second, of which the two largest units are
    /// shown. The second unit is the next one down, even when it is zero: 2 days and 5 minutes give
    /// "2d", or "2d 0h" with keepZeros, but never the minutes.
    /// </summary>
    [Theory]
    [InlineData("english", 90061, false, "1d 1h")]
    [InlineData("chinese_simplified", 90061, false, "1天1小时")]
    [InlineData("german", 90061, false, "1\u00a0T 1\u00a0Std.")]
    [InlineData("english", 0, false, "")]
    [InlineData("english", 0, true, "0s")]
    [InlineData("english", 59, false, "59s")]
    [InlineData("english", 3600, false, "1h")]
    [InlineData("english", 3600, true, "1h 0m")]
    [InlineData("english", 172800 + 300, false, "2d")]
    [InlineData("english", 172800 + 300, true, "2d 0h")]
    [InlineData("english", -90, false, "-30s")]
    public void WholeDurations(string language, long seconds, bool keepZeros, string text)
    {
        var details = LocalisationManager.ValidLanguageDetails[language];
        Assert.Equal(text, TimeSpanFormatter.UnixTimeSpanToFormattedString(seconds, true, keepZeros, details));
        Assert.Equal(text, TimeSpanFormatter.ToFormattedString(TimeSpan.FromSeconds(seconds), false, "", true, keepZeros, details));
    }

    /// <summary>
    /// Only an exact zero gives an empty text, while 0.04 is rounded to "0.0s". The tenths belong
    /// to the seconds, as in 72.5 for 1 minute and 12.5 seconds, and the decimal mark follows the
    /// language.
    /// </summary>
    [Theory]
    [InlineData("french", 12.34, false, "12,3\u00a0s")]
    [InlineData("english", 0, false, "")]
    [InlineData("english", 0.04, false, "0.0s")]
    [InlineData("english", 72.5, true, "1m 12.5s")]
    public void DurationsWithTenths(string language, double seconds, bool keepZeros, string text) =>
        Assert.Equal(text, TimeSpanFormatter.ToFormattedString(
            TimeSpan.FromSeconds(seconds), true, "0.0", true, keepZeros, LocalisationManager.ValidLanguageDetails[language]));

    /// <summary>
    /// Short months can change the whole layout, as the hyphens in italian show. The arabic date
    /// ends with a right-to-left mark that can't be seen on screen.
    /// </summary>
    [Theory]
    [InlineData("english", false, "5 January, 2024")]
    [InlineData("english", true, "5 Jan, 2024")]
    [InlineData("italian", false, "5 gennaio 2024")]
    [InlineData("italian", true, "5-gen-2024")]
    [InlineData("arabic", false, "5 يناير 2024\u200f")]
    [InlineData("japanese", false, "2024年1月5日")]
    public void Dates(string language, bool shortMonth, string text) => Assert.Equal(text, DateFormatter.ToFormatedDate(
        new DateTime(2024, 1, 5), FormatStyle.DateOnly, shortMonth, LocalisationManager.ValidLanguageDetails[language]));

    /// <summary>
    /// Minutes keep their leading zero and hours have none. On the twelve-hour clock both 0 and 12
    /// are written as 12, and korean and chinese put the half of the day first.
    /// </summary>
    [Theory]
    [InlineData("german", 9, "9:05")]
    [InlineData("korean", 14, "오후 2:05")]
    [InlineData("chinese_traditional", 14, "下午2:05")]
    [InlineData("english", 9, "9:05 am")]
    [InlineData("english", 0, "12:05 am")]
    [InlineData("english", 12, "12:05 pm")]
    public void TimesOfDay(string language, int hour, string text) => Assert.Equal(text, DateFormatter.ToFormatedDate(
        new DateTime(2024, 1, 5, hour, 5, 0), FormatStyle.TimeOnly, false, LocalisationManager.ValidLanguageDetails[language]));
}
