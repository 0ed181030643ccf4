using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub;

/// <summary>The whole game in a window, from its load screen on. The save folder must be claimed before.</summary>
internal sealed class GameSession : IDisposable
{
    private const string c_icon = "foods/cupcake_icon";

    private static readonly string s_content = Path.Combine(AppContext.BaseDirectory, "content");

    private readonly ArtLibrary m_art;
    private readonly GameTheme m_theme;
    private readonly Sounds m_sounds = new(Path.Combine(s_content, "sounds"));

    public GameSession(IGameWindow window, IClock clock, Random random)
    {
        Stage = new Stage(clock, random);
        App = new SceneObject("App").Add<App>();
        App.ReadAhead();

        var scale = window.Fit.Scale;
        m_art = new ArtLibrary(Path.Combine(s_content, "art"), Path.Combine(SaveFolder.Path, "pictures"), scale);
        window.SetIcon(m_art.Draw(c_icon, 128));
        m_theme = GameTheme.Load(s_content);
        m_theme.Scale = scale;

        Stage.Art = m_art;
        GameText.DefaultImageSet = TextIcons.Create(m_art);
        ShippedAssets.Register();
        new SceneObject("Log").Add<AutoConsoleLogInitializer>();
        Parameters.Start(DefaultSave.Instance);
        AudioManager.Output = m_sounds;
        Stage.AddSystem(FramePhase.EndOfFrame, () => m_sounds.Update(Stage.Time.RealDelta));
        Stage.Notices.Paused += isPaused => m_sounds.Paused = isPaused;

        App.LoadScreen = Stage.LoadNow(new AppLoadScene());
        App.Begin();
    }

    public Stage Stage { get; }

    public App App { get; }

    /// <summary>Lets the computer's sound card play.</summary>
    public void OpenSound() => m_sounds.OpenDevice();

    /// <summary>Draws everything anew for a window of another size.</summary>
    public void Rescale(float scale)
    {
        m_theme.Scale = scale;
        _ = m_art.Rescale(scale);
    }

    public void Dispose()
    {
        Stage.Dispose();
        AudioManager.Output = null;
        m_sounds.Dispose();
    }
}
