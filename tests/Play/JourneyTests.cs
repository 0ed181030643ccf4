using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

/// <summary>The first minutes of a new player.</summary>
public sealed class JourneyTests
{
    private static double Coins => PlayedGame.Wallet.GetCurrency(CurrencyType.Soft).Value;

    private static double Trophies => WorldProgressionManager.Instance!.GetMainModeWorldProgression();

    private static int Friends => ClickerEngine.Instance!.BaseIdleGenerators.Count;

    [Fact]
    public void ANewPlayerWinsATrophyHiresTwoFriendsAndFindsThemAgain()
    {
        using var game = new PlayedGame();
        var player = new SensiblePlayer(game);
        game.ChooseCat();
        player.Play(static () => Trophies >= 1, "trophy");
        Assert.InRange(game.Seconds, 60, 300);
        game.Picture("trophy");
        player.Play(static () => Friends >= 2, "second friend");
        game.Picture("friends");
        var (coins, trophies, fur) = (Coins, Trophies, Fur());

        game.Restart();
        game.Picture("restart");
        Assert.Null(game.Screen.Find("ThisCat"));
        Assert.Equal((2, trophies), (Friends, Trophies));
        Assert.True(Coins >= coins, $"Of {coins} coins {Coins} are left.");
        Assert.True(Vector3.Distance(fur, Fur()) < 15, $"Another cat sits there: {Fur()} instead of {fur}.");
        player.Play(() => Trophies > trophies, "next trophy");

        Vector3 Fur() => game.ColourOf(360, 880, 360, 90);
    }

    [Fact]
    public void TheKeyboardAloneLeadsToATrophyAndAFriend()
    {
        using var game = new PlayedGame { UsesKeyboard = true };
        game.ChooseCat();
        new SensiblePlayer(game).Play(static () => Trophies >= 1 && Friends >= 1, "trophy and friend");
        game.Press(Key.Escape);
        game.StepUntil(() => game.Screen.Find("Stay") is not null, "question whether to leave");
        game.Click("Stay");
        game.StepUntil(() => game.Screen.Find("Stay") is null, "way back");
    }
}
