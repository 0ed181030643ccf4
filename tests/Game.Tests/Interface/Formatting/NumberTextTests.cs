/*
 * Checks how numbers, shares, times and stars are turned into text, with exact strings as the
 * expected results. xUnit makes a new instance for each case, so each one gets its own TestGame
 * and starts in English, whatever language the case before it chose. The game is made by the field
 * initialiser, which runs before the constructor sets the language.
 */
using CrumbClub.Engine;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

public sealed class NumberTextTests : IDisposable
{
    private readonly TestGame m_game = new();

    public NumberTextTests() => LocalisationManager.Instance.ChangeLanguage("english");

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// The underscore stands for a no-break space, which the test puts in before comparing.
    /// Rounding comes before the choice of suffix: 999.7 becomes 1,000 without one, and 999,999.7
    /// becomes 1.00 M rather than 1,000.00 K. A tiny negative loses its sign, zzz is followed by
    /// exponents, and infinity gives empty text.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(999.4, "999")]
    [InlineData(999.7, "1,000")]
    [InlineData(1234, "1.23_K")]
    [InlineData(999_999.7, "1.00_M")]
    [InlineData(-1500, "-1.50_K")]
    [InlineData(-0.0000004, "0")]
    [InlineData(1e15, "1.00_aa")]
    [InlineData(4.5e94, "45.00_AA")]
    [InlineData(1e246, "1.00_zzz")]
    [InlineData(9.99996e248, "1.00_E+249")]
    [InlineData(2.5e249, "2.50_E+249")]
    [InlineData(double.PositiveInfinity, "")]
    public void HugeNumbersStayShort(double value, string text) =>
        Assert.Equal(text.Replace('_', '\u00A0'), UtilStringFormator.FormatClickerNumber(value));

    [Fact]
    public void ASuffixStaysWithItsNumberInArabic()
    {
        LocalisationManager.Instance.ChangeLanguage("arabic");
        var text = LocalizationUtil.GetLocalization("GeneratorLevel", UtilStringFormator.FormatClickerNumber(5500));
        var (context, order) = (new BidiContext(text.Length), new List<int>());
        BidiEmbedding.ProcessRTL(text, BidiMode.DetectFromText, arabicReformatting: false, context);
        // The order receives indexes into the text, so joining the characters in that order gives
        // the line as it is seen from left to right.
        BidiLineReordering.ResolveDisplayOrder(new BidiContextSegment(context, 0, text.Length), 1, [], order);
        Assert.Contains("5.50\u00A0K", string.Concat(order.Select(place => text[place])));
    }

    [Fact]
    public void SharesTimesAndStarsHaveTheirOwnForms()
    {
        // With no second argument the key itself comes back, marked with a #.
        Assert.Equal(("Cat", "#hat"), (new LocalizedString("cat", "Cat").GetLocalizedString(), new LocalizedString("hat").GetLocalizedString()));
        Assert.Equal("26%", UtilStringFormator.FormatPerentage(0.256f));
        Assert.Equal("25.60%", UtilStringFormator.FormatPerentage(0.256f, showDecimal: true));
        Assert.Equal("3 / 10", UtilStringFormator.ValueDivider(3, 10, withSpaces: true));
        Assert.Equal("<sprite name=Timer\" color=#FF8000>1m 5s", UtilStringFormator.FormatTime(65, new Colour32(255, 128, 0)));
        Assert.Equal(
            "<sprite name=Star2><sprite name=Star><sprite name=Star><sprite name=Star><sprite name=Star>",
            RichTextIconFormatter.GetLevelCapString(5, null));
        // A level below zero still gives one star.
        Assert.Equal("<sprite name=Star>", RichTextIconFormatter.GetLevelCapString(-1, null));
    }
}
