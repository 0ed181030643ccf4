using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class TextFadeTests : ScreenFixture
{
    /// <summary>Letters as plain squares of 100 units.</summary>
    private static readonly FixedWidthFont s_font = new() { FontSize = 100, LineHeight = 100, Ascent = 100 };

    private readonly SmartText m_label;

    public TextFadeTests()
    {
        s_font.Texture.Write(0, 0, 1, 1, [255, 255, 255, 255]);
        m_label = Box<SmartText>("white", 0, 0, 1000, 100);
        m_label.FontData = m_label.FontData with { Font = s_font, FontSize = 100, Alignment = Alignment.LowerLeft };
        m_label.Text = "abcdefghij";
    }

    [Theory]
    [InlineData(0, -1.8f, -0.4f)]
    [InlineData(0.5f, -0.4f, 1)]
    [InlineData(1.5f, 1, 2.4f)]
    public void TheRangeRunsFromBeforeTheFirstCharacterToBehindTheLast(float offset, float x, float z)
    {
        var effect = m_label.Object.Add<SmartTextFadeFX>();
        Step();
        effect.FadeOffset = offset;
        var range = effect.FadeRange;
        Assert.Equal(0.5f, effect.FullyVisibleOffset);
        Assert.Equal((x, 2.5f, z, 2.5f), (MathF.Round(range.X, 4), range.Y, MathF.Round(range.Z, 4), range.W));
    }

    [Fact]
    public void CharactersComeAndGoInTheirOrder()
    {
        var effect = m_label.Object.Add<SmartTextFadeFX>();
        Assert.Equal("0 0 0", Letters());
        effect.FadeOffset = 0.25f;
        Assert.Equal("16 8 0", Letters());
        effect.FadeOffset = effect.FullyVisibleOffset;
        Assert.Equal("16 16 16", Letters());
        effect.FadeOffset = 0.75f;
        Assert.Equal("0 8 16", Letters());
        effect.FadeOffset = 1;
        Assert.Equal("0 0 0", Letters());
        effect.Enabled = false;
        Assert.Equal("16 16 16", Letters());
    }

    [Fact]
    public void TheyCanGrowOrSlideOnTheirWay()
    {
        var grown = m_label.Object.Add<SmartTextScaleFadeFX>();
        grown.FadeOffset = 0.25f;
        // Half grown, the sixth letter leaves its edge free.
        Assert.Equal("8,8,8 0,0,0", Look(new(50, 0), new(12, 0)));
        Assert.Equal(new Vector2(-50, 50), m_label.Renderer.Mesh.Vertices[0].Normal);
        grown.DestroyNow();

        var slid = m_label.Object.Add<SmartTextSlideFadeFX>();
        slid.SlideGap = 100;
        slid.FadeOffset = 0.25f;
        Assert.Equal("0,0,0 8,8,8", Look(new(50, 30), new(50, -70)));
    }

    [Theory]
    [InlineData(TimingMode.CharactersPerSecond, 5, 2)]
    [InlineData(TimingMode.CompleteInSeconds, 1, 1)]
    public void TheControllerShowsAndHidesInItsTime(TimingMode mode, float timing, int seconds)
    {
        var controller = m_label.Object.Add<SmartTextFadeController>();
        (controller.ShowTimingMode, controller.ShowTiming) = (controller.HideTimingMode, controller.HideTiming) = (mode, timing);
        controller.ShowFade();
        Step(seconds * 16 + 1);
        Assert.Equal(0.25f, controller.FadeFX.FadeOffset, 0.02f);
        Stage.Time.Scale = 0;
        Step(100);
        Assert.Equal(0.25f, controller.FadeFX.FadeOffset, 0.02f);
        Stage.Time.Scale = 1;
        Step(seconds * 16 + 1);
        Assert.Equal(0.5f, controller.FadeFX.FadeOffset);

        controller.HideFade();
        Step(seconds * 32);
        Assert.InRange(controller.FadeFX.FadeOffset, 0.9f, 1);
        Step(2);
        Assert.Equal(0, controller.FadeFX.FadeOffset);

        controller.ShowFade();
        Step(5);
        m_label.Object.SetActive(false);
        m_label.Object.SetActive(true);
        Assert.Equal("16 16 16", Letters());
        controller.StopFade(showAllText: false);
        Assert.Equal("0 0 0", Letters());
    }

    [Fact]
    public void AnEmptyTextAndNoTimeAreNoTrouble()
    {
        m_label.Text = "";
        var controller = m_label.Object.Add<SmartTextFadeController>();
        controller.FadeFX.FadeInLength = controller.FadeFX.FadeOutLength = controller.ShowTiming = 0;
        controller.ShowFade();
        Step(3);
        m_label.Text = "abcdefghij";
        Assert.Equal("16 16 16", Letters());
    }

    /// <summary>The brightness of the first letter, the sixth and the last.</summary>
    private string Letters() => string.Join(
        ' ', Look(new(-450, 0), new(50, 0), new(450, 0)).Split(' ').Select(static colour => colour.Split(',')[0]));
}
