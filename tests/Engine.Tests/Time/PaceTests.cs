namespace CrumbClub.Engine.Tests;

public sealed class PaceTests
{
    [Fact]
    public void SlowThingsTakeFewerStepsUntilSomebodyTouchesTheGame()
    {
        var clock = new ManualClock(new DateTime(2026, 12, 25, 0, 0, 0, DateTimeKind.Utc));
        using var stage = new Stage(clock, new Random(1));
        Assert.Equal(30, Steps());
        for (var i = 0; i < 4; i++)
            Steps();
        Assert.InRange(Steps(), 3, 8);
        Assert.True(stage.Pace.NextFrame(hasMoved: false) > stage.Pace.NextFrame(hasMoved: true));
        stage.Input.Feed(new WindowEvent(WindowEventKind.PointerMoved));
        Assert.Equal(30, Steps());

        int Steps()
        {
            var steps = 0;
            for (var i = 0; i < 30; i++)
            {
                clock.Advance(1 / 30.0);
                stage.Step();
                steps += stage.Pace.MovesSlowThings ? 1 : 0;
            }
            return steps;
        }
    }


    [Fact]
    public void WhoeverHasJustOpenedTheGameSeesItMove()
    {
        var clock = new ManualClock(new DateTime(2026, 12, 25, 0, 0, 0, DateTimeKind.Utc));
        clock.Advance(5000);
        using var stage = new Stage(clock, new Random(1));
        stage.Step();
        Assert.False(stage.Pace.IsQuiet);
    }
}
