using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

public sealed class ShowerTests
{
    private const float c_topOfFood = 1220;
    private const float c_plate = 1540;

    [Theory]
    [InlineData("plays on")]
    [InlineData("closes the game")]
    public void NoCoinsStayInTheSkyWhenTheShowerIsOver(string player)
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        var shower = LimitedTimeEventsManager.Instance!.LimitedTimeEventFlashEventManager;
        shower.StartFlashEvent(loadScreen: true);
        game.StepUntil(static () => SceneStateManager.Instance!.IsSceneLoaded(SceneName.LimitedTimeEventFlashEvent), "shower");
        if (player == "plays on")
            game.WaitUntil(game.Stage.Clock.UtcNow.AddSeconds(900));
        else
            game.Restart(secondsLater: 900);
        game.Step(2);
        Assert.Null(LimitedTimeEventsManager.Instance!.LimitedTimeEventFlashEventManager.CurrentLimitedTimeEventFlashEvent);
        Assert.False(SceneStateManager.Instance!.IsSceneLoaded(SceneName.LimitedTimeEventFlashEvent));
    }

    [Fact]
    public void CoinsFallAgainAfterAScreenThatCameTooLateForThem()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        var screens = SceneStateManager.Instance!;
        screens.Load(SceneName.LimitedTimeEventFlashEvent);
        game.Step(2);
        Assert.False(screens.IsSceneLoaded(SceneName.LimitedTimeEventFlashEvent));
        LimitedTimeEventsManager.Instance!.LimitedTimeEventFlashEventManager.StartFlashEvent(loadScreen: true);
        game.StepUntil(() => screens.IsSceneLoaded(SceneName.LimitedTimeEventFlashEvent), "shower");
    }

    [Fact]
    public void AtAPartyItsOwnCoinsFallAndLieInItsPrizeBags()
    {
        using var club = new TestClub();
        using var game = new PlayedGame(club: club);
        game.ChooseCat();
        game.PlayedLong(trophies: 60, cats: 3);
        game.StepUntil(static () => LimitedTimeEventsManager.Instance!.CurrentEvent is not null, "party");
        LimitedTimeEventsManager.Instance!.LimitedTimeEventFlashEventManager.StartFlashEvent(loadScreen: true);
        game.StepUntil(() => game.Screen.Find("FlashExtend") is not null, "popup");
        Assert.False(IsBlue(180, 872));

        Change(ModeType.EventMode);
        Assert.All(
            DefinitionManager.Load<IconDatabase>(DefinitionManager.Folder).Icons,
            static icon => Assert.NotNull(VisualDatabasesManager.Instance!.GetIconByID(icon.ID)));
        game.Click("CoinShower");
        game.Step(1);
        Assert.True(IsBlue(180, 872));
        game.Press(Key.Escape);
        game.Step(1);
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 41;
        App.UIEventManager.BottomBarButtonForcePressed(BottomBarButtonType.EventsTab);
        game.Step(1.5);
        Assert.True(IsBlue(240, 844));

        Change(ModeType.MainMode);
        game.Click("CoinShower");
        game.Step(1);
        Assert.False(IsBlue(180, 872));

        void Change(ModeType mode)
        {
            ModeManager.Instance!.ChangeMode(mode);
            game.StepUntil(static () => !ModeManager.Instance!.IsChangingModes, $"{mode}");
            game.Step(1);
        }

        bool IsBlue(int x, int y)
        {
            var colour = game.ColourOf(x - 5, y - 5, 10, 10);
            return colour.Z > colour.X;
        }
    }

    [Fact]
    public void NoMoreRainIsSoldToAPlayerWhoOnlyFeedsTheCat()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        PlayedGame.Wallet.SetCurrency(CurrencyType.Premium, 100, save: true, updateUI: true);
        LimitedTimeEventsManager.Instance!.LimitedTimeEventFlashEventManager.StartFlashEvent(loadScreen: true);
        game.StepUntil(() => game.Screen.Find("FlashExtend") is not null, "popup");
        var price = game.Screen.Find("FlashExtend")!.Place;
        for (var y = c_topOfFood; y < c_plate; y += 40)
        {
            game.Step(1.2);
            game.Click(540, y);
        }

        game.Press(Key.Escape);
        game.Step(1);
        game.Click("CoinShower");
        game.Step(0.5);
        game.Click(price);
        game.Step(1.1);
        Assert.Equal(100, Gems());
        game.Click(price);
        game.Step(0.5);
        Assert.Equal(90, Gems());

        static double Gems() => PlayedGame.Wallet.GetCurrency(CurrencyType.Premium).Value;
    }
}
