using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

/// <summary>What developers have to reach the later game.</summary>
public sealed class DeveloperTests
{
    [Fact]
    public void JumpsLeadToLaterDistrictsAndTimesAndKeepTheGame()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        PlayedGame.Wallet.AddCurrency(CurrencyType.Premium, 7, save: false, updateUI: true);
        var gems = PlayedGame.Wallet.GetCurrency(CurrencyType.Premium).Value;
        game.Press(Key.F2);
        game.Step(1);
        Assert.False(SceneStateManager.Instance!.IsSceneLoaded(SceneName.Debug), "Players have it, too.");
        App.Instance!.Object.Add<DebugScreenOpener>();
        game.Press(Key.F2);
        game.Step(1);
        game.Click("DebugDistricts");
        game.StepUntil(static () => App.Instance!.IsBooting, "load screen");
        game.StepUntil(static () => !App.Instance!.IsBooting, "kitchen", atMost: 60);
        Assert.Equal(10, WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression);
        Assert.Equal(gems, PlayedGame.Wallet.GetCurrency(CurrencyType.Premium).Value);
        Assert.True(FeatureUnlockManager.IsFeatureUnlocked(FeatureID.BottomStore));
        Assert.False(App.GameStateManager.IsPaused);

        var before = game.Stage.Clock.UtcNow;
        game.Show(SceneName.Debug);
        var pay = UtilStringFormator.FormatClickerNumber(Math.Floor(WorldProgressionManager.Instance.GetSubNodeCurrencyValue()));
        Assert.True(game.Screen.Shows(pay), "The live figures are missing.");
        game.Click("DebugTime");
        game.Step(1);
        Assert.InRange((game.Stage.Clock.UtcNow - before).TotalHours, 8, 8.1);
        Assert.False(SceneStateManager.Instance!.IsSceneLoaded(SceneName.Debug));
    }
}
