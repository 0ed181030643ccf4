using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game;

/// <summary>A game whose screens are drawn off screen, with a player's hand and a camera.</summary>
internal sealed class ScreenStudio : IDisposable
{
    private static readonly string s_content = Path.Combine(AppContext.BaseDirectory, "content");

    private readonly SdlWindow m_window;

    public ScreenStudio(int width = 540, int height = 960, string language = "english", string? saveFolder = null)
    {
        m_window = new SdlWindow(new WindowOptions { IsOffScreen = true, Width = width, Height = height });
        Game = new TestGame(saveFolder);
        var scale = m_window.Fit.Scale;
        Game.Stage.Art = new ArtLibrary(Path.Combine(s_content, "art"), scale: scale);
        Game.Stage.Display.WindowScale = scale;
        var theme = GameTheme.Load(s_content);
        theme.Scale = scale;
        theme.Use();
        GameText.DefaultImageSet = TextIcons.Create(Game.Stage.Art);
        var texts = Game.Add<LocalisationManager>().LoadAsync(language);
        while (!texts.IsCompleted)
            Game.Play(0.03);
        Game.Add<SceneStateManager>();
    }

    public TestGame Game { get; }

    public Stage Stage => Game.Stage;

    public void Click(float x, float y)
    {
        Point(WindowEventKind.PointerDown, x, y);
        Point(WindowEventKind.PointerUp, x, y);
    }

    /// <summary>Does one thing with the mouse at a place given as drawn, and lets a frame pass.</summary>
    public void Point(WindowEventKind kind, float x, float y)
    {
        Stage.Input.Feed(new WindowEvent(kind) { Position = new Vector2(x - Canvas.Width / 2, Canvas.Height / 2 - y) });
        Game.Play(0.03);
    }

    public void Press(Key key)
    {
        Stage.Input.Feed(new WindowEvent(WindowEventKind.KeyDown) { Key = key });
        Stage.Input.Feed(new WindowEvent(WindowEventKind.KeyUp) { Key = key });
        Game.Play(0.03);
    }

    /// <summary>Lets no game time pass until the cats of a screen look as they should.</summary>
    public void AwaitCats(SceneObject screen)
    {
        Game.Play(0.03);
        var cats = new List<CatDrawing>();
        screen.GetAllInChildren(cats);
        while (cats.Exists(cat => cat.IsDrawingAhead))
        {
            Thread.Sleep(1);
            Stage.Step();
        }
    }

    /// <summary>What a player sees now. To look at it, name a folder in the variable PICTURES.</summary>
    public Picture Photograph(string name)
    {
        Game.Play(0.03);
        m_window.Renderer.Draw(Stage.Display.Picture, m_window.Fit, Colour.Html("#FFE3C0"), Colour.Black);
        m_window.Present();
        var picture = m_window.Renderer.Capture(0, 0, m_window.Fit.Width, m_window.Fit.Height);
        if (Environment.GetEnvironmentVariable("PICTURES") is { Length: > 0 } folder)
            picture.SavePng(Path.Combine(folder, $"{name}.png"));
        return picture;
    }

    public void Dispose()
    {
        Game.Dispose();
        m_window.Dispose();
    }
}
