using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

/// <summary>The whole game with its world before a camera, off screen.</summary>
internal sealed class WorldStudio : IDisposable
{
    private readonly SdlWindow m_window;

    public WorldStudio(int width = 540, int height = 960)
    {
        m_window = new SdlWindow(new WindowOptions { IsOffScreen = true, Width = width, Height = height });
        Game = new TestGame();
        Game.Stage.Art = new ArtLibrary(Path.Combine(AppContext.BaseDirectory, "content", "art"), null, m_window.Fit.Scale);
        Game.Stage.Display.WindowScale = m_window.Fit.Scale;
        Game.AddAllManagers();
        // The first theme is chosen in the managers' first frame.
        Game.Play(0.1);
        Game.Stage.LoadNow(new GameVisualsScene());
        Game.Play(0.1);
    }

    public TestGame Game { get; }

    public static GameVisualsManager Visuals => GameVisualsManager.Instance!;

    /// <summary>Hires the first so many cats of the list.</summary>
    public void Hire(int count)
    {
        var engine = ClickerEngine.Instance!;
        while (engine.BaseIdleGenerators.Count < count)
            engine.RewardIdleGenerator(App.DefinitionManager.GetIdleGeneratorDefinitions()[engine.BaseIdleGenerators.Count]);
    }

    public Picture Photograph()
    {
        Game.Play(1 / 60.0);
        m_window.Renderer.Draw(Game.Stage.Display.Picture, m_window.Fit, Colour.Black, Colour.Black);
        m_window.Present();
        return m_window.Renderer.Capture(0, 0, m_window.Fit.Width, m_window.Fit.Height);
    }

    public void Dispose()
    {
        Game.Dispose();
        m_window.Dispose();
    }
}
