namespace CrumbClub.Game.Shell;

public sealed class AppLoadSceneTests : ScreenTest
{
    [Fact]
    public void ThePlayerSeesHowFarTheGameIs()
    {
        var root = Studio.Stage.LoadNow(new AppLoadScene());
        var screen = root.Get<AppLoadUI>()!;
        screen.Initialize();
        screen.UpdateLoadingBar("ClickerEngine", 0.62f);
        Studio.Game.Play(0.5);
        var picture = Studio.Photograph("load");
        Assert.Equal(("62%", "Waking the cats"), (screen.LoadingBarText!.Text, screen.LoadingStepText!.Text));
        AssertColour("#FFC42E", picture, 300, 1640);
        screen.ToggleOfflineUI(isOffline: true);
        Studio.Photograph("load-offline");
    }

    [Fact]
    public void WhenTheGameCannotStartThePlayerCanLeave()
    {
        // The start has failed before there was anything to open screens.
        SceneStateManager.Instance!.Destroy();
        var screen = Studio.Stage.LoadNow(new AppLoadScene()).Get<AppLoadUI>()!;
        screen.Initialize();
        screen.ShowFailure();
        Studio.Game.Play(0.5);
        Studio.Photograph("load-failed");
        Studio.Click(540, 1456);
        Assert.True(Studio.Stage.Notices.IsQuitAsked);
    }
}
