using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

/// <summary>Every screen for somebody who has no mouse.</summary>
public sealed class KeyboardTests
{
    /// <summary>Not screens to open: what stands behind them, what covers a change, and what only developers see.</summary>
    private static readonly SceneName[] s_others =
        [SceneName.ModeLoad, SceneName.GameVisuals, SceneName.Tutorial, SceneName.Debug];

    /// <summary>These ask for a choice, or end by themselves.</summary>
    private static readonly SceneName[] s_withoutWayBack =
        [SceneName.CatSelection, SceneName.ProfileConflict, SceneName.RateGame, SceneName.DailyDonuts, SceneName.DailySpin];

    private const int c_mostControls = 400;

    private static bool IsHome => SceneStateManager.Instance!.AllPermanentScreensClosed;

    [Fact]
    public void TabReachesEveryButtonOfEveryScreenAndEscapeClosesIt()
    {
        using var game = new PlayedGame();
        game.Become(PlayerState.Month);
        var faults = new List<string>();
        foreach (var scene in SceneTable.All.Select(static row => row.Scene).Except(s_others))
        {
            game.Show(scene);
            faults.AddRange(AtRest(game).Select(button => $"{scene}: no key leads to {button}"));
            if (!s_withoutWayBack.Contains(scene) && !Closes(game))
                faults.Add($"{scene}: Escape doesn't close it");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void AfterAPageTheKeysBelongToTheGameUntilAnArrowFindsItsTab()
    {
        using var game = new PlayedGame { UsesKeyboard = true };
        game.Become(PlayerState.Month);
        var focus = game.Stage.Input.Focus;
        foreach (var (tab, arrow) in (ReadOnlySpan<(string, Key)>)[("clicker", Key.Left), ("events", Key.Up), ("outfits", Key.Right), ("social", Key.Down)])
        {
            game.Click(tab);
            game.Step(0.6);
            game.Press(Key.Up);
            Assert.NotEqual(tab, focus.Current!.Object.Name);
            game.Press(Key.Escape);
            game.Step(0.6);
            Assert.Equal((true, false), (IsHome, focus.IsVisible));
            game.Press(arrow);
            Assert.Equal((tab, true), (focus.Current?.Object.Name, focus.IsVisible));
        }
    }

    /// <summary>While a prize is shown, buttons come and go.</summary>
    private static List<string> AtRest(PlayedGame game)
    {
        var missed = Unreached(game);
        for (var tries = 0; missed.Count > 0 && tries < 3; tries++)
        {
            game.Step(3, frame: 0.1);
            missed = Unreached(game);
        }
        return missed;
    }

    private static List<string> Unreached(PlayedGame game)
    {
        var focus = game.Stage.Input.Focus;
        focus.Current = null;
        // Rows of a list come by more than once; arrows lead to those below.
        var reached = new HashSet<string>();
        for (var presses = 0; presses < c_mostControls; presses++)
        {
            game.Press(Key.Tab);
            if (focus is not { IsVisible: true, Current: { } control })
                return [.. game.Screen.Controls.Where(control => !reached.Contains(control.Path)).Select(static control => control.Name)];
            if (control is Button button)
                reached.Add(new Control(button, default).Path);
        }
        return ["the game"];
    }

    private static bool Closes(PlayedGame game)
    {
        // The first press may only skip what still opens.
        for (var presses = 0; !IsHome && presses < 2; presses++)
        {
            game.Press(Key.Escape);
            game.Step(0.6);
        }
        return IsHome;
    }
}
