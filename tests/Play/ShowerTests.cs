using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

public sealed class ShowerTests
{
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

    /// <summary>The price comes up where the food was.</summary>
    [Fact]
    public void NoMoreRainIsSoldToAPlayerWhoOnlyFeedsTheCat()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        PlayedGame.Wallet.SetCurrency(CurrencyType.Premium, 100, save: true, updateUI: true);
        LimitedTimeEventsManager.Instance!.LimitedTimeEventFlashEventManager.StartFlashEvent(loadScreen: true);
        for (var bites = 0; bites < 40; bites++)
        {
            game.Click(540, 1320);
            game.Step(0.2);
        }

        Assert.Equal(100, PlayedGame.Wallet.GetCurrency(CurrencyType.Premium).Value);
        game.Step(1.2);
        game.Click(540, 1320);
        game.Step(0.5);
        Assert.Equal(90, PlayedGame.Wallet.GetCurrency(CurrencyType.Premium).Value);
    }
}
