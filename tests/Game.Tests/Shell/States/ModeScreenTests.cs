using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

public sealed class ModeScreenTests : ScreenTest
{
    [Fact]
    public void TheTowerIsEnteredPlayedAndLeft()
    {
        Studio.Game.AddAllManagers();
        SceneStateManager.Instance!.Scenes =
        [
            new SceneType(SceneName.ModeLoad, static () => new ModeLoadScene()),
            new SceneType(SceneName.TowerMode, static () => new TowerModeScene()),
        ];
        SceneStateManager.Instance.Load(SceneName.ModeLoad);
        var invitation = TowerScreen.Create(Canvas);
        invitation.OpenScreen();
        Studio.Game.Play(0.6);
        Studio.Photograph("tower");

        Studio.Click(540, 1270);
        Studio.Game.Play(0.5);
        AssertColour("#57183C", Studio.Photograph("mode-change"), 30, 1910);
        Studio.Game.Play(4);
        Assert.True(ModeManager.Instance!.TowerModeManager.IsInTower);
        Assert.True(App.GameStateManager is { IsVersingBoss: true, IsPaused: false });

        Studio.Game.Play(31);
        Assert.True(App.GameStateManager.IsPaused);
        Studio.Photograph("tower-lost");
        var results = Studio.Stage.Find<TowerModeResultsPopup>()!;
        results.VictoryParent!.SetActive(true);
        results.DefeatParent!.SetActive(false);
        Studio.Game.Play(0.3);
        Studio.Photograph("tower-won");

        Studio.Click(540, 1560);
        Studio.Game.Play(5);
        Assert.Equal((ModeType.MainMode, false), (ModeManager.Current, App.GameStateManager.IsPaused));
        Assert.True(SceneStateManager.Instance.AllPermanentScreensClosed);
    }
}
