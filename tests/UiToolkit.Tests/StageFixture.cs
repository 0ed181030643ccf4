/*
 * Gives each test a fresh stage and canvas, with a fixed start time and random seed so that runs
 * are alike. Time passes only in Step.
 */
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

/// <summary>A stage with a canvas, on a clock that the test moves.</summary>
public abstract class StageFixture : IDisposable
{
    private readonly ManualClock m_clock = new(new DateTime(2026, 12, 25, 12, 0, 0, DateTimeKind.Utc));

    protected StageFixture()
    {
        Stage = new Stage(m_clock, new Random(1));
        Canvas = new SceneObject("canvas", null, hasArea: true).Add<Canvas>();
    }

    protected Stage Stage { get; }

    protected Canvas Canvas { get; }

    public virtual void Dispose()
    {
        Stage.Dispose();
        GC.SuppressFinalize(this);
    }

    protected T Add<T>(string name = "part") where T : Component, new() => new SceneObject(name, Canvas.Object).Add<T>();

    /// <summary>
    /// A frame of 1/32 second is exact in binary, so times add up without rounding. The clock moves
    /// first, so the stage sees the new time.
    /// </summary>
    protected void Step(int frames = 1, double seconds = 1 / 32.0)
    {
        for (var i = 0; i < frames; i++)
        {
            m_clock.Advance(seconds);
            Stage.Step();
        }
    }
}
