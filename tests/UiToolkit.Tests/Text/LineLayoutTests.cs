using System.Numerics;
using CrumbClub.Engine;
using static CrumbClub.UiToolkit.Tests.LaidOutText;

namespace CrumbClub.UiToolkit.Tests;

public sealed class LineLayoutTests
{
    [Theory]
    [InlineData(50, "aaa bbb", "aaa|bbb")]
    [InlineData(50, "aaaaaaa", "aaaaa|aa")]
    [InlineData(50, "一二三四五。", "一二三四|五。")]
    [InlineData(50, "b aaaaa", "b|aaaaa")]
    [InlineData(50, "aaa bbbbb cc", "aaa|bbbbb|cc")]
    [InlineData(50, "aa bb cc\ndd", "aa bb|cc|dd")]
    [InlineData(50, "a<zwsp/>aaaaa", "a|aaaaa")]
    [InlineData(50, "aa<nbsp/>bbb", "aa\u00A0bb|b")]
    [InlineData(50, "<b>aaa</b> <i>bbb</i>", "aaa|bbb")]
    [InlineData(50, "b aaaaaaa", "b|aaaaa|aa")]
    [InlineData(5, "a", "a")]
    [InlineData(0, "one two", "o|n|e|t|w|o")]
    public void WrapsBetweenWords(float width, string text, string lines) =>
        Assert.Equal(lines, Populate(text, Settings(width)).Lines());

    [Theory]
    [InlineData(HorizontalWrapMode.Overflow, "abcdefgh i\nj", "abcdefgh i|j")]
    [InlineData(HorizontalWrapMode.Clip, "abcdefgh\nij", "abcde|ij")]
    [InlineData(HorizontalWrapMode.Ellipsis, "abcdefgh\nij", "abcd…|ij")]
    [InlineData(HorizontalWrapMode.Ellipsis, "abcde", "abcde")]
    public void EndsLinesAtTheEdge(HorizontalWrapMode mode, string text, string lines) =>
        Assert.Equal(lines, Populate(text, Settings(50) with { HorizontalOverflow = mode }).Lines());

    [Fact]
    public void CutsRightToLeftLinesInTheirOwnOrder()
    {
        var settings = Settings(30) with
        {
            HorizontalOverflow = HorizontalWrapMode.Ellipsis,
            BidiMode = BidiMode.DetectFromText
        };
        Assert.Equal("…\u05D1\u05D0", Populate("\u05D0\u05D1\u05D2\u05D3", settings).Lines());
    }

    /// <summary>Each place of the caret, from before the first character to behind the last.</summary>
    [Theory]
    [InlineData("abc", BidiMode.LeftToRight, "0 10 20 30")]
    [InlineData("\u05D0\u05D1 ", BidiMode.RightToLeft, "25 15 5 0")]
    [InlineData("a \u05D0\u05D1", BidiMode.LeftToRight, "0 10 15 25 15")]
    [InlineData("\u0644\u0627", BidiMode.RightToLeft, "10 0 0")]
    [InlineData("", BidiMode.LeftToRight, "0")]
    public void TheCaretStandsBehindWhatWasWrittenLast(string text, BidiMode mode, string places)
    {
        var (generator, settings) = (new SmartTextGenerator(), Settings(1000) with { BidiMode = mode });
        Assert.Equal(places, string.Join(' ', Enumerable.Range(0, text.Length + 1).Select(count => generator.FindCaret(text, settings, count))));
    }

    [Fact]
    public void KeepsTheHamzaOfJoinedLetters() => Assert.Equal(
        "\uFEF7\uFEF8\uFE91",
        Populate("\u0628\u0644\u0623\u0644\u0623", Settings(1000) with { BidiMode = BidiMode.DetectFromText }).Lines());

    [Fact]
    public void LeavesOutWhatTheFontLacksWithoutDisturbingTheOrder()
    {
        var font = new FixedWidthFont { Missing = "\u061C\t" };
        var settings = Settings(1000, font: font) with { BidiMode = BidiMode.RightToLeft };

        Assert.Equal("2\u05D1\u05D0", Populate("\u05D0\u061C<b>\u05D1</b>2", settings).Lines());
        Assert.Equal("aaa|bbb", Populate("aaa\tbbb", Settings(50, font: font)).Lines());
    }

    [Theory]
    [InlineData("aaa bbb", 50, HorizontalWrapMode.Wrap, 65, 20)]
    [InlineData("aaa bbb", 50, HorizontalWrapMode.Overflow, 65, 10)]
    [InlineData("aaa\n\nb", 50, HorizontalWrapMode.Wrap, 30, 30)]
    [InlineData("<s=2>a</s>\nb", 50, HorizontalWrapMode.Wrap, 20, 30)]
    [InlineData("", 50, HorizontalWrapMode.Wrap, 0, 10)]
    public void MeasuresWithoutDrawing(string text, float width, HorizontalWrapMode mode, float wide, float high)
    {
        var font = new FixedWidthFont();
        var settings = Settings(width, font: font) with { HorizontalOverflow = mode };
        var generator = new SmartTextGenerator();

        Assert.Equal(wide, generator.GetPreferredWidth(text, settings, null));
        Assert.Equal(high, generator.GetPreferredHeight(text, settings, null));
        Assert.Equal(0, font.Requests);
    }

    [Theory]
    [InlineData("aa bb", 100, 100, HorizontalWrapMode.Wrap, 40)]
    [InlineData("aa bb", 40, 40, HorizontalWrapMode.Wrap, 20)]
    [InlineData("aaaa", 60, 100, HorizontalWrapMode.Wrap, 15)]
    [InlineData("一二三四", 60, 60, HorizontalWrapMode.Wrap, 30)]
    [InlineData("aaaaaaaa", 50, 10, HorizontalWrapMode.Wrap, 10)]
    [InlineData("aaaaaaaa", 100, 50, HorizontalWrapMode.Overflow, 12)]
    [InlineData("aaaaaaaa", 10, 50, HorizontalWrapMode.Overflow, 10)]
    public void FindsTheLargestSizeThatFits(string text, float width, float height, HorizontalWrapMode mode, int size)
    {
        var generator = Populate(text, Settings(width, height) with
        {
            HorizontalOverflow = mode,
            VerticalOverflow = VerticalWrapMode.Overflow,
            ResizeTextForBestFit = true,
            ResizeTextMinSize = 10,
            ResizeTextMaxSize = 40
        });

        Assert.Equal(size, generator.Verts.Items[0].Position.Y - generator.Verts.Items[3].Position.Y);
    }

    [Fact]
    public void StandsAtItsAnchor()
    {
        var settings = Settings(100, 40, new FixedWidthFont { FontSize = 20, Ascent = 16, LineHeight = 20 }) with
        {
            FontSize = 20,
            Pivot = new Vector2(0.5f)
        };
        Assert.Equal(new Vector2(-50, 4), Place(Alignment.UpperLeft));
        Assert.Equal(new Vector2(-10, -6), Place(Alignment.MiddleCentre));
        Assert.Equal(new Vector2(30, -16), Place(Alignment.LowerRight));

        Vector2 Place(Alignment anchor) =>
            Populate("a", settings with { Alignment = anchor }).Letters().Single().Place;
    }

    [Theory]
    [InlineData(50, "a|b")]
    [InlineData(45, "a")]
    [InlineData(25, "")]
    public void DropsLinesBelowTheEdge(float height, string lines)
    {
        var settings = Settings(100, height) with { FontSize = 20, LineSpacing = 1.5f };
        var generator = Populate("a\nb", settings);

        Assert.Equal(lines, generator.Lines());
        if (lines == "a|b")
            Assert.Equal(30, generator.Letters().First().Place.Y - generator.Letters().Last().Place.Y);
    }
}
