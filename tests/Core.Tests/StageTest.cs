using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

/// <summary>Gives each test a stage of its own with a clock that the test moves.</summary>
[Collection("Engine log")]
public abstract class StageTest : IDisposable
{
    protected StageTest() => Stage = new Stage(Clock, new Random(1));

    protected ManualClock Clock { get; } = new(new DateTime(2026, 1, 2, 3, 4, 5, DateTimeKind.Utc));

    protected Stage Stage { get; }

    public virtual void Dispose()
    {
        Stage.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Step(double seconds = 1.0 / 30)
    {
        Clock.Advance(seconds);
        Stage.Step();
    }
}
