using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

public sealed class ScreenTests : StageTest
{
    private const int c_width = 216;
    private const int c_height = 384;
    private const int c_marginWidth = 50;

    private readonly SdlWindow m_window =
        new(new WindowOptions { IsOffScreen = true, Width = c_width + (2 * c_marginWidth), Height = c_height });

    private readonly StageWindow m_view;

    public ScreenTests() => m_view = new StageWindow(Stage, m_window) { Background = Colour.White, Margin = Colour.Black };

    public override void Dispose()
    {
        m_view.Dispose();
        base.Dispose();
        m_window.Dispose();
    }

    [Fact]
    public void ACapMakesGraphicsCoarserOnlyWhereThePictureIsLarger()
    {
        var changes = 0;
        Action count = () => changes++;
        ScreenUtils.OnScreenResolutionChanged += count;
        var density = ScreenUtils.DPI;
        ScreenUtils.SetMaxWidthScreenResolution(c_width);
        Assert.Equal(0, changes);
        ScreenUtils.SetMaxWidthScreenResolution(c_width / 2);
        Assert.Equal(density / 2, ScreenUtils.DPI, 0.01f);
        Assert.Equal(c_width, ScreenUtils.NativeWidth);
        ScreenUtils.ResetToNativeResolution();
        ScreenUtils.OnScreenResolutionChanged -= count;

        Assert.Equal(density, ScreenUtils.DPI);
        Assert.Equal(2, changes);
    }

    [Theory]
    [InlineData(0f, c_width, c_height)]
    [InlineData(1f, c_width, c_width)]
    [InlineData(0.25f, c_height / 4, c_height)]
    public void AScreenshotShowsThePictureWithoutItsMargins(float ratio, int width, int height)
    {
        Picture? taken = null;
        m_view.Step();
        Screenshot.Instance.GetScreenShot(new Rect(0, 0, 1, 1), ratio, picture => taken = picture);
        Assert.Null(taken);
        m_view.Step();

        Assert.Equal((width, height), (taken!.Width, taken.Height));
        Assert.Equal(Colour32.White, taken[0, 0]);
        Assert.Equal(Colour32.White, taken[width - 1, height - 1]);
    }

    [Fact]
    public void TheScreenStaysAwakeUntilTheLastScopeCloses()
    {
        using (new SleepSupressionScope())
        {
            new SleepSupressionScope().Dispose();
            Assert.True(m_window.StaysAwake);
        }
        Assert.False(m_window.StaysAwake);
        SleepSupressionScope.Pop();
        using (new SleepSupressionScope())
            Assert.True(m_window.StaysAwake);
    }

    [Fact]
    public void PathsLeadFromTheTopOrFromBelowARoot()
    {
        var top = new SceneObject("A");
        var leaf = new SceneObject("C", new SceneObject("B", top));
        Assert.Equal("A/B/C", leaf.GetFullPath());
        Assert.Equal("B/C", leaf.GetFullPathToRoot(top));
        top.SetLayerRecusively(3);
        Assert.Equal(3, leaf.Layer);
        top.DestroyChildren(immediate: true);
        Assert.True(leaf.IsDestroyed);
    }
}
