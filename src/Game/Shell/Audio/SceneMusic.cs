/*
 * Decides in each update which music area should play and how fast. Open screens come first, then
 * a fight, then the mode's own tune. Events only change the state that OnUpdate reads:
 * m_isFighting, and the donut speed in m_donuts. A new area is handed to AudioManager only when it
 * differs from m_currentMusic and the cooldown has run out.
 */
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Keeps the music in step with the game: where the player is, and how fast a donut run goes.</summary>
public sealed class SceneMusic : Component
{
    /// <summary>
    /// In seconds, counted from the last change of area.
    /// </summary>
    private const float MUSIC_TRANSITION_COOLDOWN = 1;
    private const float c_defaultSpeed = 0.5f;

    private readonly MusicSpeedDonuts m_donuts = new();
    private string m_currentMusic = "";
    /// <summary>
    /// The topmost closable screen seen last; it serves to notice changes for the log and doesn't
    /// choose the music.
    /// </summary>
    private ScreenBase? m_currentScreen;
    private float m_musicTransitionCooldown;
    private bool m_isFighting;

    protected override void OnEnable()
    {
        var bus = App.GameEventManager;
        bus.OnBossGo += OnBossGo;
        bus.OnBossEnded += OnBossEnded;
        bus.OnModeChangeLoadStarted += OnModeChangeLoadStarted;
        bus.OnProgressionMade += OnProgressionMade;
    }

    protected override void OnDisable()
    {
        var bus = App.GameEventManager;
        bus.OnBossGo -= OnBossGo;
        bus.OnBossEnded -= OnBossEnded;
        bus.OnModeChangeLoadStarted -= OnModeChangeLoadStarted;
        bus.OnProgressionMade -= OnProgressionMade;
    }

    protected override void OnDestroy() => AudioManager.Instance.StopMusic();

    protected override void OnUpdate()
    {
        var audio = AudioManager.Instance;
        audio.IsInterrupted = App.GameStateManager.IsWatchingAd;
        // The speed stands still while modes change. It is set to 0.5 when loading starts and
        // falls by 0.05 a second, so a load of 4 seconds would otherwise leave only 0.3.
        if (ModeManager.Instance is not { IsChangingModes: true })
            m_donuts.UpdateSpeed(Stage.Time.Delta);
        audio.SetSpeed(ModeManager.Current == ModeType.DailyDonut ? (float)m_donuts.Value : c_defaultSpeed);

        m_musicTransitionCooldown -= Stage.Time.Delta;
        var area = ChooseArea();
        // A change that comes during the cooldown is not lost: the area is chosen anew in each
        // update, and goes through later if it still differs.
        if (area == m_currentMusic || m_musicTransitionCooldown > 0)
            return;
        m_musicTransitionCooldown = MUSIC_TRANSITION_COOLDOWN;
        m_currentMusic = area;
        audio.SetArea(area);
        Log.Info(LogID.GAME_CORE, "Music change to {0}", area);
    }

    private string ChooseArea()
    {
        var screens = SceneStateManager.Instance?.OpenScreens ?? [];
        ScreenBase? top = null;
        string? area = null;
        // Goes from the last opened screen down to the first one with a tune. With a small popup
        // over the map, top is the popup while the area is the map's "menus".
        for (var i = screens.Count - 1; i >= 0 && area is null; i--)
        {
            // Screens that can't be closed count neither as the top one nor for the music.
            if (!screens[i].IsClosable)
                continue;
            top ??= screens[i];
            area = MusicAreas.Of(screens[i].SceneName);
        }

        // Has to come before the returns below, or changes between screens with a tune would go
        // unnoticed.
        if (!ReferenceEquals(top, m_currentScreen))
            OnSceneChange(top);
        if (area is not null)
            return area;
        var mode = ModeManager.Current;
        return m_isFighting && !MusicAreas.HasFightsOfItsOwn(mode) ? MusicAreas.Fight : MusicAreas.Of(mode);
    }

    /// <summary>
    /// Remembers the screen and writes the log; the area itself is chosen by the caller.
    /// </summary>
    private void OnSceneChange(ScreenBase? screen)
    {
        m_currentScreen = screen;
        var (mode, scene) = (ModeManager.Current, screen?.GetType().Name ?? nameof(ScreenBase));
        Log.Info(LogID.GAME_CORE, "Scene change for audio to scene {0}", scene);
        Log.Info(LogID.GAME_CORE, "Got music area dictionary for mode{0}", mode);
        if (screen is null)
        {
            Log.Info(
                LogID.GAME_CORE, "No specific music area for mode/scene {0}/{1}, attempting to get default for mode", mode, scene);
        }
        else if (MusicAreas.Of(screen.SceneName) is { } area)
        {
            Log.Info(LogID.GAME_CORE, "Found music area {2} for mode/scene {0}/{1}, ", mode, scene, area);
        }
        else
        {
            Log.Info(LogID.GAME_CORE, "Found music retain for mode/scene {0}/{1}, ", mode, scene);
            Log.Info(LogID.GAME_CORE, "Keeping current music");
        }
    }

    private void OnBossGo() => m_isFighting = true;

    private void OnBossEnded(BossResult result) => m_isFighting = false;

    /// <summary>
    /// Runs for any mode, and also resets the plate count, so that a new run's first progress is
    /// measured from 0.
    /// </summary>
    private void OnModeChangeLoadStarted(ModeType mode) => m_donuts.InitSpeed(c_defaultSpeed);

    private void OnProgressionMade(ProgressionData progression)
    {
        // Other modes make progress too, which must not count as plates. In a run, going from 0 to
        // 2 lifts a speed of 0.5 to 0.6.
        if (ModeManager.Current == ModeType.DailyDonut)
            m_donuts.OnDonut(progression.WorldProgression);
    }
}
