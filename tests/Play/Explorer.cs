using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

/// <summary>
/// A curious player: presses everything on every screen once. What a press has covered or closed is looked for again
/// later, on the way on which it was seen.
/// </summary>
internal sealed class Explorer(PlayedGame game)
{
    private const int c_mostPresses = 400;

    /// <summary>Long enough for a screen to open or close and for its buttons to come to rest.</summary>
    private const double c_secondsToLook = 0.6;

    private readonly Dictionary<string, string[]> m_ways = [];
    private readonly HashSet<string> m_pressed = [];
    private readonly List<string> m_way = [];
    private readonly List<string> m_idle = [];
    private readonly List<string> m_silent = [];
    private bool m_isHeard;

    /// <summary>Called whenever a press has led somewhere, with a short name for the place.</summary>
    public Action<string>? Look { get; init; }

    public IReadOnlyCollection<string> Pressed => m_pressed;

    /// <summary>What did nothing when it was pressed.</summary>
    public IReadOnlyCollection<string> Idle => m_idle;

    /// <summary>What made no sound when it was pressed.</summary>
    public IReadOnlyCollection<string> Silent => m_silent;

    private static bool IsHome => SceneStateManager.Instance!.AllPermanentScreensClosed;

    /// <summary>Ends in the kitchen, with nothing open.</summary>
    public void Explore()
    {
        Look?.Invoke("Kitchen");
        while (m_pressed.Count < c_mostPresses)
        {
            if (Untried() is { } control)
            {
                Press(control);
                continue;
            }

            GoHome();
            if (m_ways.Keys.FirstOrDefault(identity => !m_pressed.Contains(identity)) is not { } hidden)
                return;
            Follow(m_ways[hidden]);
            if (!Controls().Exists(found => found.Identity == hidden))
                m_pressed.Add(hidden);
        }
        Assert.Fail($"After {c_mostPresses} presses there is still something new: {game.Screen}");
    }

    /// <summary>Closes everything by key. A screen that stays is a dead end.</summary>
    private void GoHome()
    {
        LeaveTower();
        if (ModeManager.Current == ModeType.DailyDonut)
            FinishRun();
        for (var tries = 0; !IsHome; tries++)
        {
            // The coin wheel lets nobody go while it turns.
            Assert.True(tries < 12, $"{SceneStateManager.Instance!.GetCurrentScreenID()} can't be left. On the screen: {game.Screen}");
            game.Press(Key.Escape);
            game.Step(c_secondsToLook, frame: 0.05);
        }
        m_way.Clear();
    }

    /// <summary>It has a way out of its own.</summary>
    private void LeaveTower()
    {
        var modes = ModeManager.Instance!;
        game.StepUntil(() => !modes.IsChangingModes, "end of the way");
        if (!modes.TowerModeManager.IsInTower)
            return;
        Look?.Invoke("Tower");
        game.Click("Leave");
        game.StepUntil(() => modes.CurrentModeType == ModeType.MainMode && !modes.IsChangingModes, "way out of the tower");
    }

    /// <summary>A donut run only ends with its time, and then there is nothing but to go home.</summary>
    private void FinishRun()
    {
        const string home = "DailyDonutEndClaim";
        game.StepUntil(() => game.Screen.Find(home) is not null, "end of the run", atMost: 40);
        game.Step(c_secondsToLook);
        game.Click(home);
        game.StepUntil(static () => ModeManager.Instance is { IsChangingModes: false, CurrentModeType: ModeType.MainMode }, "kitchen");
        game.Step(c_secondsToLook);
    }

    private void Follow(string[] way)
    {
        foreach (var step in way)
        {
            if (Controls().Find(control => control.Path == step) is not { } control)
                return;
            Press(control);
        }
    }

    private Control? Untried() =>
        Controls().Where(control => !m_pressed.Contains(control.Identity)).MinBy(static control => control.Name == "Close");

    /// <summary>Everything there is to press but the way out of the game.</summary>
    private List<Control> Controls()
    {
        var controls = game.Screen.Controls.FindAll(static control => control.Name != "Leave");
        foreach (var control in controls)
            m_ways.TryAdd(control.Identity, [.. m_way]);
        return controls;
    }

    private void Press(Control control)
    {
        // The answer to a press must not wait behind older news. Meanwhile a cat may have flown on.
        game.StepUntil(static () => !Toasts.HasNews, "end of the news");
        control = game.Screen.Controls.Find(found => found.Button == control.Button) ?? control;
        var (isNew, mayStay) = (m_pressed.Add(control.Identity), control.IsOpenTab || control.HoldsCoins || control.IsBusy);
        var before = Situation();
        m_isHeard = false;
        game.Sounds.Asked += Hear;
        game.Click(control.Place);
        game.Sounds.Asked -= Hear;
        game.Step(c_secondsToLook, frame: 0.05);
        if (IsHome)
            m_way.Clear();
        else
            m_way.Add(control.Path);
        if (!isNew)
            return;
        if (!m_isHeard)
            m_silent.Add(control.Identity);
        if (!mayStay && before == Situation())
            m_idle.Add(control.Identity);
        Look?.Invoke(control.Name);
    }

    private void Hear(string sound) => m_isHeard = true;

    /// <summary>Changes with everything that a press may do: another screen, other buttons, other looks, words or prices.</summary>
    private string Situation() =>
        $"{SceneStateManager.Instance!.GetCurrentScreenID()} {string.Join(", ", game.Screen.Controls.Select(static control => control.Looks))} {Control.NamesOn(game.Screen.Labels)}";
}
