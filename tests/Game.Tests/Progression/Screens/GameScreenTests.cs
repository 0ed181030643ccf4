using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;

namespace CrumbClub.Game;

[Collection("Screen")]
public sealed class GameScreenTests : IDisposable
{
    private readonly ScreenStudio m_studio = new();
    private readonly SceneObject m_screen;

    public GameScreenTests()
    {
        m_studio.Game.AddAllManagers();
        m_studio.Stage.LoadNow(new GameVisualsScene());
        m_screen = m_studio.Stage.LoadNow(new GameScene());
        m_studio.Game.Play(0.5);
    }

    private static WorldProgressionManager World => WorldProgressionManager.Instance!;

    public void Dispose() => m_studio.Dispose();

    [Fact]
    public void FoodBarShowsWhatIsLeftToEat()
    {
        var food = World.GetSubNodeMaxValue();
        World.ProgressSubNodeWithAllGenerators(food / 4);
        m_studio.Game.Play(0.1);

        var bar = m_screen.GetInChildren<ProgressionUI>()!.FoodBar;
        Assert.Equal(0.75f, bar.Left.FillAmount, 3);
        Assert.EndsWith($">{food * 0.75:0}", bar.Text.Text);
        m_studio.Photograph("game");
    }

    [Fact]
    public void ABiteLeavesItsMarkWhileHiredCatsEatOn()
    {
        var food = World.GetSubNodeMaxValue();
        World.ProgressSubNodeWithGenerator(ClickerEngine.Instance!.BaseClickerGenerator, false, food / 4, GenerateType.Basic);
        var bite = World.CurrentProgressionData.GetSubNodeProgressionPercentage();
        for (var i = 0; i < 3; i++)
            World.ProgressSubNodeWithAllGenerators(food / 100);
        var bar = m_screen.GetInChildren<ProgressionUI>()!.FoodBar;
        Assert.Equal(bite, bar.Bite.FillAmount - bar.Left.FillAmount, 3);
    }

    [Fact]
    public void MenuChangesTheLanguageForGood()
    {
        m_studio.Click(1000, 60);
        m_studio.Game.Play(0.5);
        m_studio.Click(760, 1200);
        m_studio.Game.Play(0.5);
        m_studio.Photograph("language");
        m_studio.Click(724, 828);
        m_studio.Game.Play(0.5);
        Assert.Equal("german", LocalisationManager.Instance.CurrentLanguage);

        m_studio.Press(Key.Escape);
        m_studio.Game.Play(0.5);
        m_studio.Press(Key.Escape);
        m_studio.Game.Play(0.5);
        Assert.True(LocalisationManager.Instance.IsSystemDefault);
        Assert.True(SceneStateManager.Instance!.AllClosableScreensClosed);
    }

    [Fact]
    public void TheButtonOfAFightLeavesTheCatsFaceFreeBesideASheet()
    {
        SceneStateManager.Instance!.ToggleBottomMenu(true, BottomBarButtonType.ClickerGeneratorTab);
        m_studio.Game.Play(1);
        var corners = new Vector2[4];
        m_screen.GetInChildren<BossUI>()!.BossButton!.Rect.GetWorldCorners(corners);
        Assert.InRange(corners.Min(static corner => corner.X), -Canvas.Width / 2, 0);
        Assert.InRange(corners.Max(static corner => corner.X), -Canvas.Width / 2, -120);
    }

    [Fact]
    public void LostFightCanBeFoughtAgain()
    {
        for (var i = 0; i < 400 && !World.IsVersingBoss; i++)
        {
            World.ProgressSubNodeWithAllGenerators(World.GetSubNodeMaxValue());
            m_studio.Game.Play(0.1);
        }
        m_studio.Game.Play(8);
        var fight = m_screen.GetInChildren<BossUI>()!;
        Assert.True(fight.RemainingTimeParent.ActiveSelf);
        Assert.InRange(fight.RemainingTimeBar.FillAmount, 0.2f, 0.5f);
        m_studio.Photograph("boss-fight");

        m_studio.Game.Play(6);
        m_studio.Photograph("boss-again");
        Assert.False(fight.RemainingTimeParent.ActiveSelf);
        m_studio.Click(540, 330);
        m_studio.Game.Play(2.5);
        Assert.True(World.IsVersingBoss);
        Assert.False(fight.BossButton.Object.ActiveSelf);
    }
}
