using CrumbClub.Game.Progression;

namespace CrumbClub.Play;

/// <summary>A player of good sense: eats, sweeps coins up, and spends them at the feast.</summary>
internal sealed class SensiblePlayer(PlayedGame game)
{
    private const double c_secondsBetweenPurchases = 12;
    private const int c_mostPurchases = 12;

    /// <summary>Plays until something holds.</summary>
    public void Play(Func<bool> until, string awaited, double atMost = 900)
    {
        for (var start = game.Seconds; !until();)
        {
            Assert.True(game.Seconds < start + atMost, $"After {atMost} seconds of play there is still no {awaited}. On the screen: {game.Screen}");
            var next = game.Seconds + c_secondsBetweenPurchases;
            game.Eat(() => game.Seconds > next || until(), "pause");
            Sweep();
            Spend();
            if (WorldProgressionManager.Instance!.CanBeatBoss() && game.Screen.Find("Boss") is { } rival)
                game.Use(rival);
        }
    }

    private void Sweep()
    {
        foreach (var side in game.Screen.Controls.FindAll(static control => control.Name.StartsWith("Side", StringComparison.Ordinal)))
            game.Use(side);
    }

    private void Spend()
    {
        if (game.Screen.Find("clicker") is not { } feast)
            return;
        game.Use(feast);
        game.Step(0.5, frame: 0.1);
        // An open popup is seen to before the sheet is closed.
        for (var i = 0; (i < c_mostPurchases || game.Screen.Find("clicker") is null) && Offer() is { } offer; i++)
        {
            game.Use(offer);
            game.Step(0.3, frame: 0.1);
        }
        // A new district may just be announced.
        game.StepUntil(() => game.Screen.Find("clicker") is not null, "way back from the feast");
        game.Click("clicker");
        game.Step(0.5, frame: 0.1);
    }

    /// <summary>What a popup asks for first, then a new friend, then tricks and levels.</summary>
    private Control? Offer()
    {
        var controls = game.Screen.Controls;
        return Find("Skip") ?? Find("panel/Hello") ?? Find("card/Button") ?? Find("panel/Close") ?? Find("row/Body/Button", "Unlock") ?? Find("row/Body/Button");

        Control? Find(string path, string words = "") => controls.Find(control =>
            control.Path.EndsWith(path, StringComparison.Ordinal) && control.Words.StartsWith(words, StringComparison.Ordinal));
    }
}
