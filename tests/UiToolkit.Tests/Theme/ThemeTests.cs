using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class ThemeTests : StageFixture
{
    private readonly MasterColourList m_colours = new(
        [new("ink", new Colour(0, 0, 1, 0.5f)), new("card", new Colour(1, 1, 0), OverrideAlpha: false)],
        new OverrideColourList("event", [new("ink", Colour.Black)]));

    public ThemeTests() => MasterColourList.Instance = m_colours;

    public override void Dispose()
    {
        MasterColourList.Instance = null;
        CustomStylesList.Instance = null;
        base.Dispose();
    }

    [Fact]
    public void AnActiveSetReplacesColoursUntilItIsTakenBack()
    {
        var changes = 0;
        m_colours.OverrideSetChanged += () => changes++;

        m_colours.SetActiveOverride("event");
        Assert.Equal((Colour.Black, new Colour(1, 1, 0)), (m_colours.GetColour("ink").Colour, m_colours.GetColour("card").Colour));
        m_colours.SetActiveOverride("no such set");
        m_colours.SetActiveOverride(1);
        m_colours.SetActiveOverride(-1);
        Assert.Equal(0, m_colours.ActiveOverrideIndex);
        m_colours.UnsetActiveOverride();
        Assert.Equal(new Colour(0, 0, 1, 0.5f), m_colours.GetColour("ink").Colour);
        Assert.Equal(2, changes);
        Assert.Equal((Colour.Magenta, true), (m_colours.GetColour("none").Colour, m_colours.GetColour("none").OverrideAlpha));
    }

    [Fact]
    public void ColouredThingsFollowTheTheme()
    {
        var image = Add<Image>();
        var item = image.Object.Add<MasterColourGraphic>();
        item.SetColour("card", 0.25f);
        Assert.Equal(new Colour(1, 1, 0, 0.25f), image.Colour);

        item.SetColour("ink", 0.25f);
        Assert.Equal(0.5f, image.Colour.A);
        image.Object.SetActive(false);
        m_colours.SetActiveOverride("event");
        Assert.Equal(0.5f, image.Colour.A);
        image.Object.SetActive(true);
        Assert.Equal(Colour.Black, image.Colour);

        m_colours.SetActiveOverride(new OverrideColourList("district", [new("ink", Colour.White)]));
        m_colours.SetActiveOverride(new OverrideColourList("district", [new("ink", Colour.Clear)]));
        Assert.Equal((Colour.Clear, 2), (image.Colour, m_colours.OverrideSetsCount));
    }

    [Fact]
    public void StylesResolveTheirColourAnewForEachTheme()
    {
        CustomStylesList.Instance = new CustomStylesList(
            [new("title", FontStyle.Bold, 2, "ink"), new("faint", FontStyle.Normal, 1, "#FF000080")]);
        Assert.Equal((FontStyle.Bold, 2, new Colour(0, 0, 1, 0.5f), true), CustomStylesList.Instance.GetStyle("title"));
        Assert.False(CustomStylesList.Instance.GetStyle("faint").OverrideAlpha);

        m_colours.SetActiveOverride("event");
        Assert.Equal(Colour.Black, CustomStylesList.Instance.GetStyle("title").Colour);
        Assert.Equal((FontStyle.Normal, 1, Colour.Magenta, false), CustomStylesList.Instance.GetStyle("none"));
    }
}
