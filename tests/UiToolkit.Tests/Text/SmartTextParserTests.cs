using static CrumbClub.UiToolkit.SmartTextParser;

namespace CrumbClub.UiToolkit.Tests;

public sealed class SmartTextParserTests
{
    [Theory]
    [InlineData("<b>bold</b> text", "Bold Opening 0 2 3, Bold Closing 7 10 11")]
    [InlineData("<B>x</b>", "Bold Opening 0 2 3, Bold Closing 4 7 8")]
    [InlineData("<x<b>y</b>", "Bold Opening 2 4 5, Bold Closing 6 9 10")]
    [InlineData("5 < 6 and <b>7</b>", "Bold Opening 10 12 13, Bold Closing 14 17 18")]
    [InlineData("<img=coin/>", "Image SelfClosing 0 4 11")]
    [InlineData("<s=1.5/>", "Scale SelfClosing 0 2 8")]
    [InlineData("<lt/>b>", "LessThan SelfClosing 0 3 5")]
    [InlineData("<i/> <", "Italic SelfClosing 0 2 4")]
    [InlineData("<b>x</i>", "")]
    [InlineData("<b>x", "")]
    [InlineData("</b>x", "")]
    [InlineData("<i><b>x</i></b>", "")]
    [InlineData("<img=coin>", "")]
    [InlineData("<bold>x", "")]
    [InlineData("<>", "")]
    [InlineData("</>", "")]
    public void FindsTags(string text, string expected)
    {
        var tags = new List<Tag>();
        Parse(text, tags);

        Assert.Equal(expected, string.Join(", ", tags.Select(tag =>
            $"{tag.Type} {tag.Mode} {tag.TagStart} {tag.AttributeStart} {tag.ContentStart}")));
    }

    [Theory]
    [InlineData("<c=#FF0000 >red</c>", "#FF0000")]
    [InlineData("<c=gold>", "gold")]
    [InlineData("<c>", "")]
    [InlineData("<c=gold", "gold")]
    public void ReadsAttributes(string text, string value) => Assert.Equal(value, GetAttributeValue(text, 2).ToString());
}
