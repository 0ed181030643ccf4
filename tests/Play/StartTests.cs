using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.SaveStore;

namespace CrumbClub.Play;

/// <summary>The game as a new player starts it, in a window that nobody sees.</summary>
public sealed class StartTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("play").FullName;
    private readonly ManualClock m_clock = new(new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc));
    private readonly SdlWindow m_window = new(new WindowOptions { IsOffScreen = true, Width = 540, Height = 960 });
    private readonly GameSession m_session;
    private readonly StageWindow m_view;

    public StartTests()
    {
        DefaultSave.Restart(m_folder);
        m_session = new GameSession(m_window, m_clock, new Random(7));
        m_view = new StageWindow(m_session.Stage, m_window);
    }

    public void Dispose()
    {
        m_view.Dispose();
        m_session.Dispose();
        m_window.Dispose();
        Directory.Delete(m_folder, recursive: true);
    }

    [Fact]
    public void ANewPlayerChoosesACatAndFeedsIt()
    {
        Play(0.03);
        Photograph("start-load");
        Play(2);
        Assert.False(m_session.App.IsBooting);
        Assert.False(m_session.App.LoadScreen!.ActiveInHierarchy);
        Photograph("start-choice");

        Click(284, 1660);
        Play(5);
        Photograph("start-kitchen");
        var food = WorldProgressionManager.Instance!.CurrentProgressionData;
        Click(540, 1000);
        Assert.True(food.SubNode > 0, "A bite in the middle of the table eats nothing.");
    }

    private void Play(double seconds)
    {
        for (var played = 0.0; played < seconds; played += 1 / 30.0)
        {
            m_clock.Advance(1 / 30.0);
            m_view.Step();
        }
    }

    /// <summary>A click at a place given as drawn, from the upper left corner.</summary>
    private void Click(float x, float y)
    {
        var place = new Vector2(x - (Canvas.Width / 2), (Canvas.Height / 2) - y);
        m_session.Stage.Input.Feed(new WindowEvent(WindowEventKind.PointerDown) { Position = place });
        m_session.Stage.Input.Feed(new WindowEvent(WindowEventKind.PointerUp) { Position = place });
        Play(0.03);
    }

    /// <summary>To look at what the player sees, name a folder in the variable PICTURES.</summary>
    private void Photograph(string name)
    {
        if (Environment.GetEnvironmentVariable("PICTURES") is { Length: > 0 } folder)
            m_window.Renderer.Capture(0, 0, m_window.Fit.Width, m_window.Fit.Height).SavePng(Path.Combine(folder, $"{name}.png"));
    }
}
