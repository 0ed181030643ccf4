/*
 * Tests the geometry and hit testing of the sliced images on a small sprite that is made in code.
 * The geometry tests step the stage once to have the mesh built and then read its vertices.
 * Prepare puts the pivot at zero, so positions run from 0 to the width and from 0 to 60, and all
 * expected numbers rest on that.
 */
using System.Globalization;
using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class SlicedImageTests : StageFixture
{
    /// <summary>30 pixels each way with borders of 10, clear but for its left third.</summary>
    private static Sprite NewSprite(Vector4 border)
    {
        var texture = new Texture(30, 30);
        var pixels = new byte[30 * 30 * 4];
        // Every fourth byte is alpha, and i % 30 is the column, so columns 0 to 9 are opaque and
        // the others clear.
        for (var i = 0; i < 30 * 30; i++)
            pixels[i * 4 + 3] = i % 30 < 10 ? (byte)255 : (byte)0;
        texture.Write(0, 0, 30, 30, pixels);
        return new Sprite(texture, new Rect(0, 0, 30, 30), new Vector2(30), border);
    }

    [Theory]
    [InlineData(SlicedKeepCenterSize.None, 0.5f, 100, "0 10 90 100")]
    [InlineData(SlicedKeepCenterSize.None, 0.5f, 10, "0 5 5 10")]
    [InlineData(SlicedKeepCenterSize.KeepHorizontal, 0.5f, 100, "0 45 55 100")]
    [InlineData(SlicedKeepCenterSize.KeepHorizontal, 0, 100, "0 0 10 100")]
    [InlineData(SlicedKeepCenterSize.KeepHorizontal, 0.5f, 6, "0 -2 8 6")]
    public void KeepsItsMiddleWhereAsked(SlicedKeepCenterSize kept, float position, float width, string edges)
    {
        var image = Add<ImageSlicedExtended>();
        Prepare(image, width, new Vector4(10));
        image.Type = ImageType.Sliced;
        image.KeepCenterSize = kept;
        // The middle keeps its 10 pixels and starts at (width - 10) * position: 45 for a width of
        // 100, and -2 for a width of 6. Without keeping, a width of 10 has no room for two borders
        // of 10, so each shrinks to 5.
        image.KeepCenterPositionX = position;
        Step();

        var mesh = image.Renderer.Mesh;
        Assert.Equal(9 * 4, mesh.VertexCount);
        // The nine cells go column by column, three to a column with four vertices each. Vertices
        // 0, 12 and 24 thus start the columns, and 26 lies on the right edge of the last.
        float[] columns = [mesh.Vertices[0].Position.X, mesh.Vertices[12].Position.X, mesh.Vertices[24].Position.X, mesh.Vertices[26].Position.X];
        Assert.Equal(edges, string.Join(' ', columns.Select(static x => x.ToString(CultureInfo.InvariantCulture))));
    }

    [Theory]
    [InlineData(Edge.Right, 0.5f, 6, "0 0 50 60", 0.5f)]
    [InlineData(Edge.Left, 0.5f, 6, "50 0 100 60", 1)]
    [InlineData(Edge.Top, 0.1f, 3, "0 0 100 6", 1)]
    [InlineData(Edge.Right, 1, 9, "0 0 100 60", 1)]
    [InlineData(Edge.Right, 0.0005f, 0, "", 0)]
    [InlineData(Edge.Right, 0.5f, 9, "0 0 50 60", 1, true)]
    [InlineData(Edge.Left, 0.5f, 9, "50 0 100 60", 1, true)]
    public void FillsFromOneEdge(
        Edge direction, float amount, int cells, string area, float greatestU, bool keepsEnds = false)
    {
        var image = Add<ImageSlicedFilled>();
        Prepare(image, 100, new Vector4(10));
        image.KeepsEnds = keepsEnds;
        image.FillDirection = direction;
        // Half of 100 cuts the middle column, which runs from 10 to 90, at its middle, so the
        // greatest U is 0.5 and the last column falls away. With KeepsEnds all nine cells are
        // squeezed into the half and U reaches 1.
        image.FillAmount = amount;
        Step();

        var vertices = image.Renderer.Mesh.Vertices.ToArray();
        Assert.Equal(cells, vertices.Length / 4);
        // An empty mesh has no least or greatest position, and Min would throw.
        if (cells == 0)
            return;
        Assert.Equal(area, FormattableString.Invariant(
            $"{vertices.Min(v => v.Position.X)} {vertices.Min(v => v.Position.Y)} {vertices.Max(v => v.Position.X)} {vertices.Max(v => v.Position.Y)}"));
        Assert.Equal(greatestU, vertices.Max(v => v.Uv0.X), 0.0001f);
    }

    [Fact]
    public void ClearAndEmptyPartsLetThePointerThrough()
    {
        var image = Add<ImageSlicedFilled>();
        Prepare(image, 100, new Vector4(10));
        // Without a threshold even the clear middle is hit.
        Assert.True(image.IsHitAt(image.Transform.LocalToWorld(new Vector2(50, 30))));

        image.AlphaHitTestMinimumThreshold = 0.5f;
        // Position 5 lies in the left border, which is opaque; 50 lies in the clear middle.
        Assert.True(image.IsHitAt(image.Transform.LocalToWorld(new Vector2(5, 30))));
        Assert.False(image.IsHitAt(image.Transform.LocalToWorld(new Vector2(50, 30))));
        // Two percent leaves a sliver that does not reach position 5, so the opaque border there
        // no longer counts.
        image.FillAmount = 0.02f;
        Assert.False(image.IsHitAt(image.Transform.LocalToWorld(new Vector2(5, 30))));
    }

    [Fact]
    public void AnotherSpriteTakesTheImageOverUntilItIsTakenBack()
    {
        var image = Add<ImageSlicedExtended>();
        Prepare(image, 100, new Vector4(10));
        // The image is stretched by its anchors, and SetNativeSize must undo that before 8 by 4
        // can hold as its size.
        image.Rect.AnchorMax = Vector2.One;
        var other = new Sprite(new Texture(8, 4));
        image.OverrideSprite = other;
        image.SetNativeSize();
        Step();
        Assert.Equal((other, new Vector2(8, 4), image.Rect.AnchorMin), (image.ActiveSprite, image.Rect.Size, image.Rect.AnchorMax));
        Assert.Same(other.Texture, image.MainTexture);

        // Nothing is drawn on it, so that only a picture which may be wholly clear is hit.
        image.EventAlphaThreshold = 0.25f;
        // The event threshold is the other one turned round: 1 - 0.25 = 0.75. Setting it to 1
        // gives 0, which even clear pixels reach.
        Assert.Equal((0.75f, false), (image.AlphaHitTestMinimumThreshold, IsHit()));
        image.EventAlphaThreshold = 1;
        Assert.True(IsHit());

        image.OverrideSprite = null;
        // With no override, the property gives the image's own sprite.
        Assert.Same(image.Sprite, image.OverrideSprite);

        bool IsHit() => image.IsHitAt(image.Transform.LocalToWorld(new Vector2(4, 2)));
    }

    private static void Prepare(Image image, float width, Vector4 border)
    {
        image.Rect.Pivot = Vector2.Zero;
        image.Rect.Size = new Vector2(width, 60);
        image.Sprite = NewSprite(border);
    }
}
