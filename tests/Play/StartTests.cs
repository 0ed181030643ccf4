using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.SaveStore;

namespace CrumbClub.Play;

/// <summary>The game as a player starts it, in a window that nobody sees.</summary>
public sealed class StartTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("play").FullName;

    public StartTests() => DefaultSave.Restart(m_folder);

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Fact]
    public void TheLoadScreenGivesWayToTheKitchenWhereTheCatEats()
    {
        using var window = new SdlWindow(new WindowOptions { IsOffScreen = true, Width = 540, Height = 960 });
        var clock = new ManualClock(new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc));
        using var session = new GameSession(window, clock, new Random(7));
        using var view = new StageWindow(session.Stage, window);
        Step();
        Save("start-0");
        var frames = 0;
        while (session.App.IsBooting && frames++ < 600)
            Step();
        Assert.InRange(frames, 1, 60);
        for (var i = 0; i < 60; i++)
            Step();
        Save("start-1");
        Assert.False(session.App.LoadScreen!.ActiveInHierarchy);

        var food = WorldProgressionManager.Instance!.CurrentProgressionData;
        session.Stage.Input.Feed(new WindowEvent(WindowEventKind.PointerDown));
        session.Stage.Input.Feed(new WindowEvent(WindowEventKind.PointerUp));
        Step();
        Assert.True(food.SubNode > 0, "A bite of the cat in the middle eats nothing.");

        void Step()
        {
            clock.Advance(1 / 30.0);
            view.Step();
        }

        void Save(string name)
        {
            if (Environment.GetEnvironmentVariable("PICTURES") is { Length: > 0 } folder)
                window.Renderer.Capture(0, 0, 540, 960).SavePng(Path.Combine(folder, $"{name}.png"));
        }
    }
}
