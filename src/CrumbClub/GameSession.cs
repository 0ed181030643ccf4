using System.Collections;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Social;
using CrumbClub.SaveStore;
using CrumbClub.Services;
using CrumbClub.UiToolkit;
using ConnectionConfig = CrumbClub.Online.ConnectionConfig;

namespace CrumbClub;

/// <summary>The whole game in a window, from its load screen on. The save folder must be claimed before.</summary>
internal sealed class GameSession : IDisposable
{
    private const string c_icon = "foods/cupcake_icon";
    private const long c_frameOfIcon = 4;

    /// <summary>Art is rasterised for windows of at most this width in pixels; larger ones scale it up.</summary>
    private const int c_finestWidth = 1080;

    private static readonly string s_content = Path.Combine(AppContext.BaseDirectory, "content");

    private readonly ArtLibrary m_art;
    private readonly Lazy<GameTheme> m_theme = Ahead.Make(static () => GameTheme.Load(s_content));
    private readonly Sounds m_sounds = new();
    private readonly Task m_readsSounds;
    private PlayNotes? m_notes;

    /// <summary>Without a <paramref name="club"/> there are no letters, parties or other players.</summary>
    public GameSession(
        IGameWindow window, IClock clock, Random random, bool takesNotes = false, ConnectionConfig? club = null)
    {
        var banks = new StreamingAssetsAudioBankLoader(m_sounds);
        m_readsSounds = Task.Run(() => banks.LoadFolder(Path.Combine(s_content, "sounds")));
        Stage = new Stage(clock, random);
        App = new SceneObject("App").Add<App>();
        ScreenUtils.SetMaxWidthScreenResolution(c_finestWidth);
        App.Object.Add<DPIDragThreshold>();
        App.Object.Add<DeveloperView>();
        var scale = Math.Min(window.Fit.Scale, Stage.Display.LargestScale);
        m_art = new ArtLibrary(Path.Combine(s_content, "art"), Path.Combine(SaveFolder.Path, "pictures"), scale);
        Stage.Art = m_art;
        GameText.DefaultImageSet = TextIcons.Create(m_art);
        ShippedAssets.Register();
        new SceneObject("Log").Add<AutoConsoleLogInitializer>();
        Parameters.Start(DefaultSave.Instance);
        if (club is not null)
            ClubClient.Open(club);
        m_theme.Value.Scale = scale;
        m_theme.Value.Use();
        AudioManager.Instance = new AudioManager(m_sounds, new MusicPlayer(Path.Combine(s_content, "music"), (int)clock.UtcNow.Ticks));
        // The load screen plays a sound before the profile is read.
        AudioManager.Instance.Load(DefaultSave.Instance);
        Stage.AddSystem(FramePhase.EndOfFrame, () =>
        {
            m_sounds.Paused = App.GameStateManager.IsMinimised || Stage.Notices.IsCovered;
            m_sounds.Update(Stage.Time.RealDelta);
        });

        // The icon waits for a later frame, so that the load screen appears sooner.
        Stage.AddSystem(FramePhase.EndOfFrame, () =>
        {
            if (Stage.Time.Frame == c_frameOfIcon)
                window.SetIcon(m_art.Draw(c_icon, 128));
        });

        GameCloudSaveManager.Instance.CoverImage = new Lazy<byte[]>(() => m_art.Draw(c_icon, 128).ToPng());
        if (takesNotes)
            TakeNotes();
        AlertView.CreatePlatform = static () => new GameAlert();
        App.LoadScreen = () => Stage.LoadNow(new AppLoadScene());
        App.Begin();
        App.StartSequence(TidyWhenOpen(window.Renderer));
    }

    public Stage Stage { get; }

    public App App { get; }

    public Sounds Sounds => m_sounds;

    /// <summary>Whether the definitions of all sounds have been read. Playing a sound before that only logs a warning.</summary>
    public bool KnowsSounds => m_readsSounds.IsCompleted;

    /// <summary>Rasterises pictures in the background once the game has loaded: they appear later, but delay no frame.</summary>
    public bool DrawsAhead { get; init; }

    /// <summary>Lets the computer's sound card play.</summary>
    public void OpenSound()
    {
        _ = RenderSound();
        m_sounds.OpenDevice();
    }

    /// <summary>Synthesises all sounds in the background, the most work of a first start. Skip it where nobody listens.</summary>
    public Task RenderSound()
    {
        var cache = Path.Combine(SaveFolder.Path, "sounds");
        return Task.Run(async () =>
        {
            await m_readsSounds;
            m_sounds.Render(cache);
        });
    }

    /// <summary>Draws everything anew for a window of another size.</summary>
    public void Rescale(float scale)
    {
        scale = Math.Min(scale, Stage.Display.LargestScale);
        m_theme.Value.Scale = scale;
        _ = m_art.Rescale(scale);
    }

    public void Dispose()
    {
        Stage.Dispose();
        m_art.Dispose();
        m_notes?.Dispose();
        AudioManager.Instance = new AudioManager();
        m_sounds.Dispose();
    }

    /// <summary>Records analytics events in a local file. Nothing is sent.</summary>
    private void TakeNotes()
    {
        m_notes = new PlayNotes(SaveFolder.Path);
        Analytics.Instance.Providers.Add(new CloudAnalyticsProvider(m_notes));
        Analytics.Instance.Providers.Add(new AttributionAnalyticsProvider
        {
            FinalNufStepNumber = static () => App.DefinitionManager.GetTutorialStepDatabase().GetFinalNufStepNumber()
        });
        SystemSegmentationProvider.DunvelId = GameDunvelManager.GetDunvelId;
    }

    /// <summary>Frees what only the start needed, once the game has loaded.</summary>
    private IEnumerator TidyWhenOpen(Renderer renderer)
    {
        yield return Wait.While(() => App.IsBooting || SceneStateManager.Instance!.IsLoadingInitialScenes);
        // The last draw list refers to the load screen until the next frame is drawn.
        yield return null;
        yield return null;
        if (DrawsAhead)
            renderer.FinishCompiling();
        m_art.Tidy();
        m_art.DrawsAhead = DrawsAhead;
    }
}
