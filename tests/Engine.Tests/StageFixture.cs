namespace CrumbClub.Engine.Tests;

/// <summary>A stage on a clock that the test moves.</summary>
public abstract class StageFixture : IDisposable
{
    protected StageFixture()
    {
        Clock = new ManualClock(new DateTime(2026, 12, 25, 12, 0, 0, DateTimeKind.Utc));
        Stage = new Stage(Clock, new Random(1));
    }

    protected ManualClock Clock { get; }

    protected Stage Stage { get; }

    public void Dispose()
    {
        Stage.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Step(int frames = 1, double seconds = 1 / 32.0)
    {
        for (var i = 0; i < frames; i++)
        {
            Clock.Advance(seconds);
            Stage.Step();
        }
    }
}
