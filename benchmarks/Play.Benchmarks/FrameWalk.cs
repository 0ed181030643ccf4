using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play.Benchmarks;

/// <summary>A player of a month's standing goes everywhere twice, in a window, and brings about all that might hold the picture up.</summary>
internal sealed class FrameWalk : IDisposable
{
    private const int c_mostBites = 5000;

    /// <summary>Seconds in which a whole helping is gone.</summary>
    private const double c_bite = 0.1;

    private static readonly string[] s_times = ["first", "again"];

    private readonly TestClub m_club = new();
    private readonly FrameMeter m_meter = new();
    private readonly PlayedGame m_game;

    private FrameWalk()
    {
        m_game = new PlayedGame(new WindowOptions(), static _ => { }, club: m_club, isAtHome: true);
        m_game.Become(PlayerState.Month);
        m_game.Step(5);
        // Whoever rests sees the pictures put in order, which takes a while.
        m_game.Prepare = () =>
        {
            m_game.Stage.Input.Feed(new WindowEvent(WindowEventKind.PointerMoved));
            m_meter.Begin();
        };
        m_game.Watch = m_meter.End;
    }

    private static DailyEvent? DailyEvent => LimitedTimeEventsManager.Instance!.CurrentDailyEvent;

    private static WorldProgressionManager World => WorldProgressionManager.Instance!;

    /// <summary>Each moment's longest frame.</summary>
    public static IReadOnlyDictionary<string, FrameTime> Take()
    {
        using var walk = new FrameWalk();
        foreach (var time in s_times)
        {
            walk.OpenTabs(time);
            walk.Fight(time);
            walk.WinDistrict(time);
            walk.Party(time);
            walk.Do($"save, {time}", static () => ProfileManager.SaveProfile(instant: true));
            walk.Do($"coins fly, {time}", static () => Pay(CurrencyType.Soft));
            walk.Do($"gems fly, {time}", static () => Pay(CurrencyType.Premium));
        }
        foreach (var time in s_times)
            walk.OpenScreens(time);
        walk.PressEverything();
        return walk.m_meter.Longest;
    }

    public void Dispose()
    {
        m_game.Dispose();
        m_club.Dispose();
    }

    private static void Pay(CurrencyType type) => App.GameEventManager.CurrencyEarned(
        type, 100, null, default, false, CurrencyFlyingPositionConversionType.WorldSpaceToCanvas, true, 10);

    /// <summary>In the next frame, as a player's press would.</summary>
    private void Do(string moment, Action action, double seconds = 2)
    {
        m_game.Stage.Post(action);
        m_game.Step(seconds);
        m_meter.Note(moment);
    }

    private void OpenTabs(string time)
    {
        foreach (var tab in SceneTable.Tabs)
        {
            Do($"tab {tab}, {time}", () => App.UIEventManager.BottomBarButtonPressed(tab));
            Do($"tab {tab} closes, {time}", SceneStateManager.Instance!.CloseAllScreens);
        }
    }

    private void OpenScreens(string time)
    {
        foreach (var scene in SceneTable.All)
        {
            // Lessons are for those who begin, and the wheel turns once: its prize waits to be taken.
            if (scene.Scene == SceneName.Tutorial || (scene.Scene == SceneName.DailySpin && DailyEvent is { IsSpinSold: true }))
                continue;
            m_game.Show(scene.Scene);
            m_meter.Note($"screen {scene.Scene}, {time}");
        }
        m_game.Show(SceneName.Game);
        m_meter.Note($"screen closes, {time}");
    }

    private void Fight(string time)
    {
        Do($"fight begins, {time}", World.StartBossButtonPressed, 4);
        Do($"fight ends, {time}", World.RetreatFromBoss, 4);
    }

    private void WinDistrict(string time)
    {
        var end = World.GetCurrentWorldProgression() + ProgressionThemeManager.Instance!.GetStepSize();
        World.CurrentProgressionData.WorldProgression = end - 1;
        for (var bites = 0; World.GetCurrentWorldProgression() < end; bites++)
        {
            Assert.True(bites < c_mostBites, $"Nobody wins trophy {end}. On the screen: {m_game.Screen}");
            // A rival from whom the player has run away waits to be called.
            if (World is { IsVersingBoss: false, IsInBossStartSequence: false } && World.IsBossNode())
                World.StartBossButtonPressed();
            World.ProgressSubNodeWithAllGenerators(World.GetSubNodeMaxValue());
            m_game.Step(c_bite, c_bite);
            // Nobody eats behind the news.
            SceneStateManager.Instance!.CloseAllScreens();
        }
        m_game.Step(5);
        m_meter.Note($"district changes, {time}");
    }

    private void Party(string time)
    {
        Do($"party begins, {time}", static () => ModeManager.Instance!.ChangeMode(ModeType.EventMode));
        m_game.StepUntil(static () => !ModeManager.Instance!.IsChangingModes, "party");
        m_game.Step(2);
        m_meter.Note($"party begins, {time}");
        Do($"party ends, {time}", static () => ModeManager.Instance!.ChangeMode(ModeType.MainMode));
        m_game.StepUntil(static () => !ModeManager.Instance!.IsChangingModes, "kitchen");
        m_game.Step(2);
        m_meter.Note($"party ends, {time}");
    }

    private void PressEverything()
    {
        m_game.Show(SceneName.Game);
        m_meter.Note("way home");
        new Explorer(m_game) { Look = name => m_meter.Note($"press on {name}") }.Explore();
    }
}
