/*
 * Checks the arithmetic behind layout: fitting a picture into its parent, limiting a preferred
 * size, converting rectangles between canvas, viewport and camera, and plain rectangle sums. Parts
 * are placed on the fixture's canvas, and frames pass only where a component has to notice a
 * change or a tween has to run. Rectangles given as a Vector4 hold the lower left corner and then
 * the upper right one.
 */
using System.Numerics;
using CrumbClub.Engine;
using static CrumbClub.UiToolkit.ImageContentFitter;

namespace CrumbClub.UiToolkit.Tests;

public sealed class LayoutToolsTests : StageFixture
{
    /// <summary>
    /// The content is 100 by 100 in a parent of 200 by 100, so the width asks for 2 and the height
    /// for 1; BestFit takes the larger and covers the parent. The content's middle, (100, 50), is
    /// moved back by the same scale to lie on the anchor.
    /// </summary>
    [Theory]
    [InlineData(FitMode.BestFit, 2)]
    [InlineData(FitMode.FitHeight, 1)]
    [InlineData(FitMode.FitWidth, 2)]
    public void FitsContentIntoItsParentAndFollowsIt(FitMode mode, float scale)
    {
        var parent = Add<Image>();
        parent.Rect.Size = new Vector2(200, 100);
        var fitter = new SceneObject("picture", parent.Object).Add<ImageContentFitter>();
        fitter.ContentRect = new Rect(50, 0, 100, 100);
        fitter.ContentFitMode = mode;
        Assert.Equal((new Vector2(scale), new Vector2(-100, -50) * scale), (fitter.Rect.LocalScale, fitter.Rect.AnchoredPosition));

        parent.Rect.Size *= 2;
        Step();
        Assert.Equal(new Vector2(scale * 2), fitter.Rect.LocalScale);

        // A mirrored picture stays mirrored: the fit replaces the size of the scale and keeps its
        // sign. Going through None and back fits again at once, without a frame.
        fitter.Rect.LocalScale = new Vector2(-1, 1);
        fitter.ContentFitMode = FitMode.None;
        fitter.ContentFitMode = mode;
        Assert.Equal(new Vector2(-scale, scale) * 2, fitter.Rect.LocalScale);
    }

    /// <summary>
    /// The smaller of content and limit wins, but a negative limit is passed on as -1 even though
    /// the content has a width.
    /// </summary>
    [Theory]
    [InlineData(500, 300, 300)]
    [InlineData(120, 300, 120)]
    [InlineData(120, -1, -1)]
    public void GrowsWithItsContentUpToALimit(float content, float limit, float expected)
    {
        var inner = Add<LayoutElement>();
        inner.PreferredWidth = content;
        var element = inner.Object.Add<MaxSizeLayoutElement>();
        element.MaxWidth = limit;

        Assert.Equal(expected, element.PreferredWidth);
    }

    [Fact]
    public void FindsAPlaceThroughAnotherCamera()
    {
        var part = Add<Image>();
        part.Rect.Size = new Vector2(108, 192);
        part.Rect.AnchoredPosition = new Vector2(270, 480);
        // On a canvas of 1080 by 1920 the middle lies at 0.5 + 270 / 1080 = 0.75, and half of the
        // size 0.1 is taken off. Mirroring below must not give a negative width.
        Assert.Equal(new Rect(0.7f, 0.7f, 0.1f, 0.1f), Rounded(RectTransformUtils.GetViewportRect(part.Rect, Canvas)));

        part.Rect.LocalScale = new Vector2(-1, 1);
        Assert.Equal(new Rect(0.7f, 0.7f, 0.1f, 0.1f), Rounded(RectTransformUtils.GetViewportRect(part.Rect, Canvas)));

        var camera = new SceneObject("camera").Add<SceneCamera>();
        // A quarter of the canvas height is half of what the canvas shows from its middle upwards,
        // so distances halve: 1000 + 270 / 2 = 1135 and 480 / 2 = 240.
        camera.Size = Canvas.Height / 4;
        camera.Transform.Position = new Vector2(1000, 0);
        Assert.Equal(new Vector2(1135, 240), RectTransformUtils.ConvertToUIPosition(part.Transform.Position, null, camera));

        part.Rect.SetTop(20);
        Assert.Equal(-20, part.Rect.OffsetMax.Y);
        part.Rect.DoTop(20, 0.1f);
        // Five frames of 1/32 second outlast the tween's 0.1 seconds.
        Step(5);
        Assert.Equal(20, part.Rect.OffsetMax.Y);
        Assert.Equal(default, RectTransformUtils.GetCanvasSpaceRect(part.Rect, null));
    }

    [Fact]
    public void KnowsPlacesAndBordersOfRectangles()
    {
        var (outer, inner) = (new Vector4(0, 0, 10, 10), new Vector4(1, 2, 7, 6));
        Assert.Equal(new Vector2(150, 200), Mathr.Remap(new Vector2(5), outer, new Vector4(100, 100, 200, 300)));
        // Borders are distances inwards, in the order left, bottom, right, top: 1, 2, 10 - 7 and
        // 10 - 6.
        Assert.Equal(new Vector4(1, 2, 3, 4), Mathr.BorderOf(outer, inner));
        Assert.Equal(inner, Mathr.ApplyBorder(outer, Mathr.BorderOf(outer, inner)));
        Assert.Equal(inner, Mathr.Mul(Mathr.Div(inner, new Vector2(2, 4)), new Vector2(2, 4)));
        // The edge itself counts as inside.
        Assert.True(Mathr.Inside(new Vector2(10), outer));
        Assert.False(Mathr.Inside(new Vector2(5, 7), inner));
    }

    private static Rect Rounded(Rect rect) =>
        new(MathF.Round(rect.X, 3), MathF.Round(rect.Y, 3), MathF.Round(rect.Width, 3), MathF.Round(rect.Height, 3));
}
