using System.Numerics;

namespace CrumbClub.Engine.Tests;

public sealed class ImageTests : CanvasFixture
{
    [Theory]
    [InlineData(FillMethod.Linear, Edge.Left, 0.25f, "-50,-20 -25,20")]
    [InlineData(FillMethod.Linear, Edge.Top, 0.25f, "-50,10 50,20")]
    [InlineData(FillMethod.Radial, Edge.Top, 0.25f, "0,0 50,20")]
    [InlineData(FillMethod.Radial, Edge.Right, 0.5f, "-50,-20 50,0")]
    [InlineData(FillMethod.Radial, Edge.Bottom, 1f, "-50,-20 50,20")]
    public void AFilledImageShowsItsShare(FillMethod method, Edge origin, float amount, string expected)
    {
        var image = NewImage(new Vector2(100, 40));
        (image.Type, image.FillMethod, image.FillOrigin, image.FillAmount) = (ImageType.Filled, method, origin, amount);
        Step();
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var vertex in image.Renderer.Mesh.Vertices)
            (min, max) = (Vector2.Min(min, vertex.Position), Vector2.Max(max, vertex.Position));
        Assert.Equal(expected, FormattableString.Invariant($"{min.X:0},{min.Y:0} {max.X:0},{max.Y:0}").Replace("-0", "0"));
    }

    [Fact]
    public void AnImageThatSleptWhileItsPictureMovedShowsItWhenItWakes()
    {
        var image = NewImage(new Vector2(100, 40));
        image.Sprite = new Sprite(new Texture(8, 8), new Rect(0, 0, 4, 4), new Vector2(4));
        Step();
        image.Object.SetActive(false);
        image.Sprite.Replace(new Texture(8, 8), new Rect(4, 4, 4, 4), Vector4.Zero);
        Stage.Display.RemakeGraphics();
        Step();
        image.Object.SetActive(true);
        Step();
        Assert.Equal(new Vector2(0.5f), image.Renderer.Mesh.Vertices[0].Uv0);
    }

    [Fact]
    public void ASlicedImageKeepsItsCornersUntilThereIsNoRoom()
    {
        var image = NewImage(new Vector2(100, 40));
        image.Type = ImageType.Sliced;
        image.Sprite = new Sprite(new Texture(20, 20), new Rect(0, 0, 20, 20), new Vector2(40), border: new Vector4(10));
        Step();
        Assert.Equal(9 * 4, image.Renderer.Mesh.VertexCount);
        var corner = image.Renderer.Mesh.Vertices[2];
        Assert.Equal((new Vector2(-40, -10), new Vector2(0.25f)), (corner.Position, corner.Uv0));

        image.Rect.Size = new Vector2(100, 10);
        image.FillsCentre = false;
        Step();
        Assert.Equal(8 * 4, image.Renderer.Mesh.VertexCount);
        Assert.Equal(new Vector2(-40, 0), image.Renderer.Mesh.Vertices[2].Position);
    }

    [Fact]
    public void AspectPaddingAndTilesFollowTheSprite()
    {
        var image = NewImage(new Vector2(100, 40));
        image.Sprite = new Sprite(
            new Texture(8, 8), new Rect(0, 0, 8, 8), new Vector2(20), padding: new Vector4(5, 0, 0, 10));
        image.PreservesAspect = true;
        Step();
        Assert.Equal(new Rect(-10, -20, 30, 20), Stage.Display.Picture.Quad(0));

        image.Sprite = new Sprite(new Texture(30, 20));
        image.Type = ImageType.Tiled;
        Step();
        Assert.Equal(8 * 4, image.Renderer.Mesh.VertexCount);
        Assert.Equal(new Rect(40, 0, 10, 20), Stage.Display.Picture.Quad(7));
    }

    [Fact]
    public void AGradientTurnsOverTheWholeGraphic()
    {
        var image = NewImage(new Vector2(100, 40));
        var gradient = image.Object.Add<GradientEffect>();
        (gradient.From, gradient.To, gradient.Rotation) = (Colour.Black, Colour.White, 90);
        Step();
        Assert.Equal([0, 0, 255, 255], image.Renderer.Mesh.Vertices.ToArray().Select(static vertex => vertex.Colour.R));
    }

    private Image NewImage(Vector2 size)
    {
        var image = new SceneObject("image", Root).Add<Image>();
        image.Rect.Size = size;
        return image;
    }
}
