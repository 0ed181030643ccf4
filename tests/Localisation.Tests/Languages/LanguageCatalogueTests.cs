/*
 * Checks the catalogue of languages: its entries can write numbers, dates and durations, an
 * unknown key still gets usable details, and a device's codes lead to a key. The base class
 * collects log lines in Logged, by which the tests tell a clean lookup from one that fell back.
 */
using CrumbClub.UiToolkit;

namespace CrumbClub.Localisation.Tests;

public sealed class LanguageCatalogueTests : LocalisationTest
{
    [Fact]
    public void EveryLanguageCanWriteNumbersDatesAndDurations()
    {
        Assert.Equal(26, LocalisationManager.ValidLanguageDetails.Count);
        foreach (var (key, details) in LocalisationManager.ValidLanguageDetails)
        {
            Assert.Equal(key == "arabic" ? BidiMode.RightToLeft : BidiMode.LeftToRight, details.BidiMode);
            Assert.Equal(details.CultureCode, details.CultureInfo.Name);
            // The Arabic decimal separator and the narrow no-break space, which some cultures use
            // in numbers, must not turn up.
            Assert.DoesNotContain(1234.5.ToString("N1", details.CultureInfo), static letter => letter is '\u066B' or '\u202F');
            Assert.Contains("2024", DateFormatter.ToFormatedDate(new DateTime(2024, 12, 5), FormatStyle.DateAndTime, true, details));
            Assert.Contains("23", TimeSpanFormatter.ToString(0, 1, 23, 0, false, false, details));
            // The flag and the names must agree both ways. Distinct also finds a short name given
            // to two months, and a missing list compares as false.
            Assert.Equal(details.DateFormat.UseMonthNames, details.DateFormat.LongMonths?.Length == 12);
            Assert.Equal(details.DateFormat.UseMonthNames, details.DateFormat.ShortMonths?.Distinct().Count() == 12);
        }
        // A culture that had to be replaced by another would have left a line here.
        Assert.Empty(Logged);
    }

    [Fact]
    public void AnUnknownLanguageHasATitleAndEnglishFormats()
    {
        var details = LocalisationManager.GetLanguageDetails("xx");
        Assert.Equal("xx", details.Title);
        // Each lookup of an unknown key builds new details and complains again, hence two lines.
        Assert.NotSame(details, LocalisationManager.GetLanguageDetails("xx"));
        Assert.Equal(2, Logged.Count(line => line == "Can't find language detail: xx"));

        Assert.Equal("en-US", details.CultureInfo.Name);
        // The second read on the same object must give the same culture without a second warning.
        Assert.Equal("en-US", details.CultureInfo.Name);
        Assert.Single(Logged, line => line.EndsWith("falling back to 'en-US'"));
        Assert.Equal("1h", TimeSpanFormatter.UnixTimeSpanToFormattedString(3600, true, false, details));
    }

    /// <summary>
    /// Case doesn't matter, and the region counts only for some languages: "es" is Mexican with US
    /// but plain spanish with AR. The codes "in" and "msa" are understood too, and a language
    /// without an entry, or no code at all, gives english.
    /// </summary>
    [Theory]
    [InlineData("de", "AT", "german")]
    [InlineData("ES", "us", "spanish_mexican")]
    [InlineData("es", "AR", "spanish")]
    [InlineData("fr", "CA", "french")]
    [InlineData("pt", "BR", "portuguese")]
    [InlineData("zh", "HK", "chinese_traditional")]
    [InlineData("zh", "SG", "chinese_simplified")]
    [InlineData("in", "ID", "indonesian")]
    [InlineData("msa", "", "malay")]
    [InlineData("fil", "PH", "filipino")]
    [InlineData("nb", "NO", "norwegian")]
    [InlineData("cs", "CZ", "english")]
    [InlineData("", "", "english")]
    public void TheDevicesCodesChooseTheLanguage(string language, string region, string key) =>
        Assert.Equal(key, DeviceLanguage.KeyFor(language, region));
}
