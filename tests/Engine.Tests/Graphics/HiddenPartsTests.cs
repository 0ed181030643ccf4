using System.Numerics;

namespace CrumbClub.Engine.Tests;

public sealed class HiddenPartsTests : OffScreenTest
{
    private const float c_width = Canvas.Width;

    [Theory]
    [InlineData(c_width, 1, 0, true)]
    [InlineData(c_width - 20, 1, 0, false)]
    [InlineData(c_width, 0.5f, 0, false)]
    [InlineData(c_width, 1, 10, false)]
    public void OnlyAnOpaqueUprightPictureAsWideAsTheScreenHidesWhatLiesBehind(float width, float alpha, float turn, bool hides)
    {
        var sheet = new Sprite(Texture.Filled(Colour32.White)) { OpaqueRows = (0, 1) };
        Draw(new Rect(-c_width / 2, -960, c_width, 1920), Colour.Html("red"));
        var place = Matrix3x2.CreateRotation(turn * MathF.PI / 180);
        List.Draw(sheet, new Rect(-width / 2, -960, width, 960), place, Colour.Html("blue").WithAlpha(alpha));

        var strips = new HiddenParts().Find(List.Commands, CanvasFit.Canvas);
        Assert.Equal(hides ? (0, 960) : (-960, 960), strips[0]);
        AssertColour("red", Show(), 0, 500);
    }

    [Fact]
    public void PixelOnPixelAndBetweenPixelsPicturesLookTheSameAsEver()
    {
        var stripes = new Texture(4, 4);
        stripes.Write(0, 0, 4, 4, [.. Enumerable.Range(0, 16).SelectMany(i => i % 2 == 0 ? new byte[] { 255, 0, 0, 255 } : [0, 0, 255, 255])]);
        var sprite = new Sprite(stripes);
        List.Draw(sprite, new Rect(0, 0, 40, 40), Matrix3x2.Identity, Colour.White);
        AssertColour("red", Show(), 5, 15);

        List.Clear();
        List.Draw(sprite, new Rect(5, 0, 40, 40), Matrix3x2.Identity, Colour.White);
        AssertColour("#800080", Show(), 15, 15);
    }

    private void Draw(Rect area, Colour colour) =>
        List.Draw(new Sprite(Texture.White), area, Matrix3x2.Identity, colour);
}
