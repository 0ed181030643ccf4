using CrumbClub.Engine;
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
    public void GameRestsWhileThereIsNoConnection()
    {
        App.GameStateManager.HasConnection = false;
        m_studio.Game.Play(0.5);
        m_studio.Photograph("no-connection");
        m_studio.Press(Key.Escape);
        m_studio.Game.Play(0.5);
        Assert.True(App.GameStateManager.IsPaused);
        Assert.False(Screens.IsSceneLoaded(SceneName.ExitGamePopup));

        App.GameStateManager.HasConnection = true;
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
