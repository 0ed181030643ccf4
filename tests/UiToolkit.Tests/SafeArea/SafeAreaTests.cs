/*
 * Checks that content keeps within the safe area of a screen while backgrounds reach beyond it.
 * The test is itself the platform that the static checker asks, so it changes SafeArea and lets a
 * frame pass for the checker to notice.
 */
using System.Numerics;
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class SafeAreaTests : StageFixture, ISafeAreaPlatform
{
    public Vector2 ScreenSize { get; } = new(1080, 2400);

    public Rect SafeArea { get; private set; } = new(0, 0, 1080, 2400);

    [Fact]
    public void ContentKeepsToWhatCanBeSeenAndBackgroundsDoNot()
    {
        ScreenSafeAreaChecker.InitSafeAreaChecker(this);
        ScreenSafeAreaChecker.StartSafeAreaChecker();
        // Starting twice must be harmless.
        ScreenSafeAreaChecker.StartSafeAreaChecker();
        var content = Add<TitleSafeArea>();
        var background = new SceneObject("background", content.Object).Add<InverseTitleSafeArea>();
        Step();
        Assert.Equal((false, new Vector2(1080, 1920)), (content.HaveSafeArea, content.Rect.Size));

        // A notch of a tenth of the height, and a bar of a twentieth.
        SafeArea = new Rect(0, 120, 1080, 2040);
        Step();
        Assert.True(content.HaveSafeArea);
        // The canvas reaches from -960 to 960. A twentieth of 1920 is 96 and a tenth is 192, which
        // gives -864 and 768.
        AssertArea(-864, 768, content.Rect);
        AssertArea(-960, 960, background.Rect);
        background.Edges = InverseTitleSafeArea.Edge.Bottom;
        AssertArea(-960, 768, background.Rect);

        // The pixels become fewer, not what they show.
        ScreenUtils.SetMaxWidthScreenResolution(540);
        SafeArea = new Rect(0, 60, 540, 1020);
        Step();
        AssertArea(-864, 768, content.Rect);
        SafeArea = new Rect(0, 0, 1080, 2400);
        Step();
        AssertArea(-960, 960, content.Rect);
        // The resolution is static too and would carry over into other tests.
        ScreenUtils.ResetToNativeResolution();
    }

    [Fact]
    public void OnADesktopNothingIsHidden()
    {
        ScreenSafeAreaChecker.InitSafeAreaChecker(new SafeAreaPlatform_Desktop());
        Assert.Equal(default, ScreenSafeAreaChecker.SafeAreaRatio);
    }

    private static void AssertArea(float low, float high, RectTransform area)
    {
        // World places are compared because the background is a child of the content, whose own
        // shift would hide in local numbers.
        Assert.Equal(low, area.LocalToWorld(area.Rect.Min).Y, 0.01f);
        Assert.Equal(high, area.LocalToWorld(area.Rect.Max).Y, 0.01f);
    }
}
