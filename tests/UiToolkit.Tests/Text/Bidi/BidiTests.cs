/*
 * Checks the order in which mixed left-to-right and right-to-left text is displayed. Resolve gives
 * a text its levels, paragraphs and turned brackets in a context; Order then takes a stretch of it
 * as one line and lists its character indexes from left to right.
 */
namespace CrumbClub.UiToolkit.Tests;

public sealed class BidiTests
{
    private static readonly List<int> s_nothing = [];

    /// <summary>
    /// Even levels run to the right, odd ones to the left. In the second case the letter makes the
    /// paragraph level 1: the line is turned round, but the digits at level 2 keep their order, so
    /// 2 3 comes before 1 0.
    /// </summary>
    [Theory]
    [InlineData(BidiMode.LeftToRight, "\u05D0 12", "1 0 2 2", "0 1 2 3")]
    [InlineData(BidiMode.DetectFromText, "\u05D0 12", "1 1 2 2", "2 3 1 0")]
    [InlineData(BidiMode.RightToLeft, "1 2", "2 2 2", "0 1 2")]
    [InlineData(BidiMode.LeftToRight, "\u05D0 \u05D1", "1 1 1", "2 1 0")]
    [InlineData(BidiMode.LeftToRight, "\u05D0  \u05D1", "1 0 0 1", "0 1 2 3")]
    [InlineData(BidiMode.RightToLeft, "ab\tcd", "2 2 2 2 2", "3 4 2 0 1")]
    [InlineData(BidiMode.DetectFromText, "abc\u05D0", "2 2 2 1", "3 0 1 2")]
    [InlineData(BidiMode.LeftToRight, "$ abc 5", "0 0 0 0 0 0 0", "0 1 2 3 4 5 6")]
    [InlineData(BidiMode.RightToLeft, "\u05D0 1,5%", "1 1 2 2 2 2", "2 3 4 5 1 0")]
    [InlineData(BidiMode.RightToLeft, "\u0627 -1", "1 1 1 2", "3 2 1 0")]
    public void OrdersALine(BidiMode mode, string text, string levels, string order)
    {
        var context = Resolve(text, mode);

        Assert.Equal(levels, string.Join(' ', context.EmbeddingLevels.Take(text.Length)));
        Assert.Equal(order, Order(context, 0, text.Length, s_nothing));
    }

    [Fact]
    public void TurnsBracketsThatRunRightToLeft()
    {
        var context = Resolve("\u05D0 (a) \u05D1", BidiMode.RightToLeft);
        // Displayed from index 6 down to 0, the swapped brackets enclose the letter properly
        // again. The one between two Latin letters below runs to the right and stays.
        Assert.Equal("\u05D0 )a( \u05D1", Text(context));
        Assert.Equal("6 5 4 3 2 1 0", Order(context, 0, 7, s_nothing));

        Assert.Equal("a(b", Text(Resolve("a(b", BidiMode.RightToLeft)));
    }

    [Fact]
    public void TrailingSpacesAndSkippedCharactersLeaveTheOrderWhole()
    {
        var context = Resolve("\u05D0 \u05D1", BidiMode.LeftToRight);
        // The space has level 1 within the whole text, but at the end of a line it falls back to
        // the paragraph's level and stays on the right.
        Assert.Equal("0 1", Order(context, 0, 2, s_nothing));
        // Skipped characters don't count in the result: without the space the last letter has
        // index 1.
        Assert.Equal("1 0", Order(context, 0, 3, [1]));
        Assert.Equal("", Order(context, 0, 3, [0, 1, 2]));
    }

    [Fact]
    public void SplitsParagraphsAfterLineFeeds()
    {
        var context = Resolve("abc\n\u05D0ef", BidiMode.DetectFromText);
        // The line feed belongs to the paragraph it ends, and the end index is exclusive. A place
        // past the text, such as 7, has level 0.
        Assert.Equal([new(0, 4, 0), new(4, 7, 1)], context.Paragraphs);
        Assert.Equal(1, context.GetParagraphLevel(5));
        Assert.Equal(0, context.GetParagraphLevel(7));

        var plain = Resolve("abc\n\u05D0ef", BidiMode.Off);
        Assert.False(plain.IsBidi);
        Assert.Empty(plain.Paragraphs);
        Assert.Equal(0, plain.GetParagraphLevel(5));
    }

    /// <summary>
    /// Digits have no say in the direction; without any letter it is left to right.
    /// </summary>
    [Theory]
    [InlineData("1 \u05D0bc", 1)]
    [InlineData("a\u05D0", 0)]
    [InlineData("12", 0)]
    public void AWholeTextRunsLikeItsFirstLetter(string text, int level) =>
        Assert.Equal(level, BidiEmbedding.ResolveParagraph(text, new BidiContext(16), arabicReformatting: true));

    private static BidiContext Resolve(string text, BidiMode mode)
    {
        var context = new BidiContext(16);
        BidiEmbedding.ProcessRTL(text, mode, mode != BidiMode.Off, context);
        return context;
    }

    private static string Text(BidiContext context) => new(context.Text, 0, context.Length);

    private static string Order(BidiContext context, int start, int end, List<int> skipped)
    {
        var order = new List<int>();
        var segment = new BidiContextSegment(context, start, end);
        BidiLineReordering.ResolveDisplayOrder(segment, context.GetParagraphLevel(start), skipped, order);
        return string.Join(' ', order);
    }
}
