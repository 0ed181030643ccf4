using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

[Collection("Screen")]
public sealed class ShellScreensTests : IDisposable
{
    private readonly ScreenStudio m_studio = new();

    public ShellScreensTests()
    {
        m_studio.Game.AddAllManagers();
        Open(SceneName.GameVisuals);
        Open(SceneName.SideButtons);
        Open(SceneName.Game);
        Open(SceneName.Offline);
    }

    private static SceneStateManager Screens => SceneStateManager.Instance!;

    public void Dispose() => m_studio.Dispose();

    [Fact]
    public void EscapeAsksBeforeLeaving()
    {
        m_studio.Press(Key.Escape);
        m_studio.Game.Play(0.5);
        m_studio.Photograph("exit");
        m_studio.Press(Key.Escape);
        m_studio.Game.Play(0.5);
        Assert.False(Screens.IsSceneLoaded(SceneName.ExitGamePopup));

        m_studio.Press(Key.Escape);
        m_studio.Game.Play(0.5);
        m_studio.Click(350, 1100);
        Assert.True(m_studio.Stage.Notices.IsQuitAsked);
    }

    [Fact]
    public void AFightWaitsWhileThePlayerIsAskedWhetherToLeave()
    {
        var world = WorldProgressionManager.Instance!;
        world.StartBossButtonPressed();
        m_studio.Game.Play(2);
        var left = world.BossProgression!.GetBossTimeCurrent;
        m_studio.Press(Key.Escape);
        m_studio.Game.Play(12);
        Assert.True(world.IsVersingBoss);
        Assert.InRange(world.BossProgression.GetBossTimeCurrent, left - 0.3f, left);

        m_studio.Press(Key.Escape);
        m_studio.Game.Play(12);
        Assert.False(world.IsVersingBoss);
    }

    [Theory]
    [InlineData(9, 1, "ExitEarlyD")]
    [InlineData(10, 0, "ExitEarlyD")]
    [InlineData(10, 1, "ExitD")]
    public void OnlyCatsThatEatMeanwhileArePromised(double trophies, int cats, string text)
    {
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = trophies;
        foreach (var cat in App.DefinitionManager.GetIdleGeneratorDefinitions().Take(cats))
            ClickerEngine.Instance!.RewardIdleGenerator(cat);
        m_studio.Press(Key.Escape);
        m_studio.Game.Play(0.5);
        Assert.Equal(LocalizationUtil.GetLocalization(text), m_studio.Stage.Find<ExitGameScreen>()!.Promise!.Text);
    }

    [Fact]
    public void OnlyThePlayerPutsAnAlertAway()
    {
        var alert = new GameAlert();
        alert.Initialise(static _ => { });
        alert.Show("Oh no", "The disk is full.", "OK", null, null, displayAlways: false);
        Screens.CloseAllScreens();
        m_studio.Game.Play(0.5);
        Assert.True(alert.IsVisible());
        m_studio.Press(Key.Escape);
        Assert.False(alert.IsVisible());
    }

    [Fact]
    public void GameRestsWhileThereIsNoConnection()
    {
        NetworkState.Instance.SetNetworkState(NetworkState.Status.Offline);
        m_studio.Game.Play(0.5);
        m_studio.Photograph("no-connection");
        m_studio.Press(Key.Escape);
        m_studio.Game.Play(0.5);
        Assert.True(App.GameStateManager.IsPaused);
        Assert.False(Screens.IsSceneLoaded(SceneName.ExitGamePopup));

        NetworkState.Instance.SetNetworkState(NetworkState.Status.Online);
        m_studio.Game.Play(0.1);
        Assert.False(App.GameStateManager.IsPaused);
        Assert.True(Screens.AllPermanentScreensClosed);
    }

    [Fact]
    public void DistrictIsAnnouncedWhileTheWorldChanges()
    {
        var theme = App.DefinitionManager.GetProgressionThemeDatabase().GetThemeByID("Burgers")!;
        App.UIEventManager.ProgressionThemeChangeStart(theme);
        m_studio.Game.Play(0.4);
        m_studio.Photograph("theme-cover");
        var cover = m_studio.Stage.Find<ThemeTransitionScreen>()!;
        Assert.True(cover.BackButtonPressed());

        App.UIEventManager.ProgressionThemeChangeEnd(theme);
        m_studio.Game.Play(0.4);
        Assert.False(cover.BackButtonPressed());
    }

    private void Open(SceneName scene)
    {
        Screens.Load(scene);
        m_studio.Game.Play(0.2);
    }
}
