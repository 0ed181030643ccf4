/*
 * Checks which area the music player is in, and how fast it plays, as screens, fights and modes
 * come and go. The constructor puts the player into a new AudioManager, gives every scene name a
 * bare screen and only then adds SceneMusic. Each test changes one thing, lets game time pass and
 * reads the player, because the music needs a moment to change over. AudioManager.Instance is
 * shared, so Dispose puts a fresh one in its place.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

public sealed class SceneMusicTests : IDisposable
{
    private readonly TestGame m_game = new();
    private readonly SceneStateManager m_screens;
    private readonly MusicPlayer m_music = new(folder: "", seed: 1);

    public SceneMusicTests()
    {
        AudioManager.Instance = new AudioManager(music: m_music);
        m_screens = m_game.Add<SceneStateManager>();
        m_screens.Scenes = [.. Enum.GetValues<SceneName>().Select(name => new SceneType(name, () => new TestScene(name)))];
        m_game.Add<SceneMusic>();
        m_game.Play(0.1);
    }

    public void Dispose()
    {
        m_game.Dispose();
        AudioManager.Instance = new AudioManager();
    }

    [Fact]
    public void TheMusicFollowsTheScreensAndSmallPopupsLeaveItAlone()
    {
        Assert.Equal("kitchen", m_music.Area);
        Open(SceneName.Store, "shop");
        // The offline earnings are a small popup: the shop's music goes on beneath them.
        Open(SceneName.OfflineEarnings, "shop");
        Open(SceneName.CatCreator, "catroom");
        m_screens.Unload(SceneName.CatCreator);
        // Both screens are gone before any time passes, so the music must find its way from the
        // cat room straight back to the kitchen.
        m_screens.Unload(SceneName.Store);
        m_game.Play(1.2);
        Assert.Equal("kitchen", m_music.Area);
    }

    [Fact]
    public void EveryTuneThatAScreenOrModeAsksForExists()
    {
        // A screen may have no music of its own, and OfType drops those nulls. Modes and the fight
        // must each name an area, and each area needs its file.
        var areas = Enum.GetValues<SceneName>().Select(MusicAreas.Of).OfType<string>()
            .Concat(Enum.GetValues<ModeType>().Select(MusicAreas.Of))
            .Append(MusicAreas.Fight);
        var folder = Path.Combine(AppContext.BaseDirectory, "content", "music");
        Assert.All(areas, area => Assert.True(File.Exists(Path.Combine(folder, area + ".json")), area));
    }

    [Fact]
    public void AFightHasItsOwnMusicUntilItEndsAndAModeBringsItsOwn()
    {
        App.GameEventManager.BossGo();
        m_game.Play(1.1);
        Assert.Equal("fight", m_music.Area);
        App.GameEventManager.BossEnded(BossResult.Lost);
        m_game.Play(1.1);
        Assert.Equal("kitchen", m_music.Area);

        ModeManager.Instance!.ChangeMode(ModeType.Tower);
        // Leaves time for the change of mode to finish before the fight starts. The tower keeps
        // its own music even then.
        m_game.Play(4);
        App.GameEventManager.BossGo();
        m_game.Play(1.1);
        Assert.Equal("tower", m_music.Area);
    }

    [Fact]
    public void EachDonutSpeedsTheMusicUpAndEveryRunBeginsAtTheWrittenTempo()
    {
        // The second run shows that the speed gained in the first is not carried over.
        for (var run = 0; run < 2; run++)
        {
            ModeManager.Instance!.ChangeMode(ModeType.DailyDonut);
            m_game.Play(0.5);
            // Steps of 0.04 seconds stop close to the end of the change, so the starting speed is
            // read before much else can happen.
            while (ModeManager.Instance.IsChangingModes)
                m_game.Play(0.04);
            m_game.Play(0.1);
            Assert.Equal("donuts", m_music.Area);
            Assert.InRange(m_music.Speed, 0.49f, 0.5f);

            App.GameEventManager.ProgressiongMade(new ProgressionData { WorldProgression = 6 });
            m_game.Play(0.04);
            // The music leaps to nearly 0.8 at first and two seconds later has settled near 0.7,
            // still faster than the 0.5 it began with.
            Assert.InRange(m_music.Speed, 0.78f, 0.8f);
            m_game.Play(2);
            Assert.InRange(m_music.Speed, 0.67f, 0.7f);

            ModeManager.Instance.ChangeMode(ModeType.MainMode);
            m_game.Play(4);
            Assert.Equal(("kitchen", 0.5f), (m_music.Area, m_music.Speed));
        }
    }

    [Fact]
    public void ABreakSilencesTheMusicUntilItIsOverHoweverItEnded()
    {
        App.GameStateManager.SetWatchingAd(true);
        m_game.Play(0.1);
        Assert.True(AudioManager.Instance.IsInterrupted);
        // Only the flag is lowered, with no word on how the break ended, and that alone must bring
        // the sound back.
        App.GameStateManager.SetWatchingAd(false);
        m_game.Play(0.1);
        Assert.False(AudioManager.Instance.IsInterrupted);
    }

    private void Open(SceneName screen, string area)
    {
        m_screens.Load(screen);
        m_game.Play(1.2);
        Assert.Equal(area, m_music.Area);
    }

    private sealed class TestScene(SceneName name) : SceneBuilder
    {
        protected override void Build(SceneObject root)
        {
            var screen = root.Add<TestScreen>();
            screen.SceneName = name;
            screen.IsClosable = true;
        }
    }

    private sealed class TestScreen : ScreenBase;
}
