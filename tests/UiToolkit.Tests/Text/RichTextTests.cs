using System.Numerics;
using CrumbClub.Engine;
using static CrumbClub.UiToolkit.Tests.LaidOutText;

namespace CrumbClub.UiToolkit.Tests;

public sealed class RichTextTests : IDisposable
{
    private static readonly Colour32 s_halfWhite = new(255, 255, 255, 128);

    public void Dispose()
    {
        MasterColourList.Instance = null;
        CustomStylesList.Instance = null;
    }

    [Fact]
    public void CountsLettersAndImagesInReadingOrder()
    {
        var coin = new InlineImageInfo { Key = "coin", Source = () => new Sprite(new Texture(30, 20)), InheritColour = true };
        var text = Populate("a<b>b</b><c=#FF0000><img=COIN/></c><img=none/>c\nd", Settings(1000), new InlineImageSet(coin));

        Assert.Equal([('a', 0), ('b', 1), ('c', 3), ('d', 4)], text.Letters().Select(letter => (letter.Character, letter.Index)));
        Assert.Equal(5, text.CharacterCount);
        var image = Assert.Single(text.Images);
        Assert.Equal((2, new Colour32(255, 0, 0)), (image.CharIndex, image.Colour));
        Assert.Equal(new Vector2(20, text.Letters().First().Place.Y), image.Place.Min);
        Assert.Equal(new Vector2(30, 20), image.Place.Size);
        Assert.Equal(52, text.Letters().ElementAt(2).Place.X);
    }

    [Fact]
    public void KeepsRoomBetweenAnImageAndTheTextAfterIt()
    {
        var clock = new InlineImageSet(new InlineImageInfo { Key = "clock", Source = () => new Sprite(new Texture(30, 20)) });
        var settings = Settings(1000) with { BidiMode = BidiMode.DetectFromText };

        Assert.Equal(0, Assert.Single(Populate("<img=clock/>a", settings, clock).Images).Place.X);
        Assert.Equal(12, Assert.Single(Populate("<img=clock/>\u05D0", settings, clock).Images).Place.X);
    }

    [Fact]
    public void ColoursFromTheThemeKeepTheTextsAlphaUnlessTheyHaveTheirOwn()
    {
        MasterColourList.Instance = new MasterColourList([
            new("gold", new Colour(1, 1, 0), OverrideAlpha: false),
            new("shadow", new Colour(0, 0, 0, 0.2f))]);
        var settings = Settings(1000) with { Colour = s_halfWhite };

        var text = Populate("a<c=gold>b</c><c=shadow>c</c><c=#00FF00>d</c><c=oops>e</c>", settings);

        Assert.Equal([s_halfWhite, new(255, 255, 0, 128), new(0, 0, 0, 51), new(0, 255, 0), new(255, 0, 255)],
            text.Letters().Select(letter => letter.Colour));
    }

    [Fact]
    public void ScalesRuns()
    {
        CustomStylesList.Instance = new CustomStylesList([new("title", FontStyle.Bold, 2, "#FF0000")]);
        var images = new InlineImageSet(new InlineImageInfo { Key = "coin", Source = () => new Sprite(new Texture(10, 10)) });
        var settings = Settings(1000) with { CharacterSpacing = 0.1f };

        var text = Populate("<s=1.5>a<img=coin/></s><cs=title>b<img=coin/></cs><s=x>c</s>", settings, images);

        Assert.Equal([15, 20, 10], Heights(text));
        Assert.Equal([15, 10], text.Images.Select(image => image.Place.Size.Y));
        Assert.Equal(16, text.Images[0].Place.X);
    }

    [Fact]
    public void ShowsMarkupAsWrittenWhereItIsOffOrBroken()
    {
        Assert.Equal("<b>x</b>", Populate("<b>x</b>", Settings(1000) with { RichText = false }).Lines());
        Assert.Equal("<b>x", Populate("<b>x", Settings(1000)).Lines());
        Assert.Equal("<b>", Populate("<lt/>b>", Settings(1000)).Lines());
    }

    [Fact]
    public void LaysOutAgainOnlyWhenSomethingChanged()
    {
        var font = new FixedWidthFont();
        var settings = Settings(100, font: font);
        var generator = Populate("abc", settings);
        var requests = font.Requests;

        generator.Populate("abc", settings with { GenerationExtents = new Vector2(100.000001f, 1000) }, null);
        Assert.Equal(requests, font.Requests);

        generator.Invalidate();
        generator.Populate("abc", settings, null);
        Assert.True(font.Requests > requests);
    }

    [Fact]
    public void DrawsADarkEdgeBeneathTheLetters()
    {
        var text = Populate("a<c=#FFFFFF80>b</c>", Settings(1000) with { OutlineColour = new Colour32(80, 0, 0) });

        Assert.Equal(text.Verts.Length, text.OutlineVerts.Length);
        Assert.Equal(new Colour32(80, 0, 0, 128), text.OutlineVerts.Items[4].Colour);
    }

    private static IEnumerable<float> Heights(SmartTextGenerator text) =>
        Enumerable.Range(0, text.Verts.Length / 4)
            .Select(i => text.Verts.Items[i * 4].Position.Y - text.Verts.Items[i * 4 + 3].Position.Y);
}
