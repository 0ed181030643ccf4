using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Keeps the music in step with the game: where the player is, and how fast a donut run goes.</summary>
public sealed class SceneMusic : Component
{
    private const float MUSIC_TRANSITION_COOLDOWN = 1;
    private const float c_defaultSpeed = 0.5f;

    private readonly MusicSpeedDonuts m_donuts = new();
    private string m_currentMusic = "";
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
        m_donuts.UpdateSpeed(Stage.Time.Delta);
        audio.SetSpeed(ModeManager.Current == ModeType.DailyDonut ? (float)m_donuts.Value : c_defaultSpeed);

        m_musicTransitionCooldown -= Stage.Time.Delta;
        var area = ChooseArea();
        if (area == m_currentMusic || m_musicTransitionCooldown > 0)
            return;
        m_musicTransitionCooldown = MUSIC_TRANSITION_COOLDOWN;
        m_currentMusic = area;
        audio.SetArea(area);
    }

    private string ChooseArea()
    {
        var screens = SceneStateManager.Instance?.OpenScreens ?? [];
        for (var i = screens.Count - 1; i >= 0; i--)
        {
            if (screens[i].IsClosable && MusicAreas.Of(screens[i].SceneName) is { } area)
                return area;
        }
        var mode = ModeManager.Current;
        return m_isFighting && !MusicAreas.HasFightsOfItsOwn(mode) ? MusicAreas.Fight : MusicAreas.Of(mode);
    }

    private void OnBossGo() => m_isFighting = true;

    private void OnBossEnded(BossResult result) => m_isFighting = false;

    private void OnModeChangeLoadStarted(ModeType mode) => m_donuts.InitSpeed();

    private void OnProgressionMade(ProgressionData progression) => m_donuts.OnDonut(progression.WorldProgression);
}
