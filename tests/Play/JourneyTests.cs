using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

/// <summary>The first minutes of a new player.</summary>
public sealed class JourneyTests
{
    [Fact]
    public void ANewPlayerChoosesACatEatsSweepsCoinsAndFindsThemAgain()
    {
        using var game = new PlayedGame();
        game.StepUntil(() => game.Screen.Find("ThisCat") is not null, "cat to choose");
        game.Step(1);
        game.Picture("choice");
        game.Click("ThisCat");
        game.StepUntil(() => game.Screen.Find("icon_menu") is not null, "kitchen");

        game.Eat(() => game.Screen.Controls.Exists(static control => control.Name.StartsWith("Side", StringComparison.Ordinal)),
            "coin on the table");
        game.Picture("coins");
        game.Click(game.Screen.Controls.First(static control => control.Name.StartsWith("Side", StringComparison.Ordinal)).Place);
        game.StepUntil(static () => Coins > 0, "coin in the counter");
        var (coins, eaten) = (Coins, WorldProgressionManager.Instance!.CurrentProgressionData.Node);

        game.Restart();
        game.Picture("restart");
        Assert.Null(game.Screen.Find("ThisCat"));
        Assert.True(Coins >= coins, $"Of {coins} coins {Coins} are left.");
        Assert.Equal(eaten, WorldProgressionManager.Instance!.CurrentProgressionData.Node);
    }

    private static double Coins => PlayedGame.Wallet.GetCurrency(CurrencyType.Soft).Value;
}
