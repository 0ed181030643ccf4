using System.Collections;

namespace CrumbClub.Core.Tests;

public sealed class RoutineSchedulerTests
{
    private readonly RoutineScheduler m_scheduler = new();
    private readonly List<string> m_diary = [];

    [Fact]
    public void StepsWaitForFramesAndTimes()
    {
        m_scheduler.StartRoutine(Steps("a", null, 2, 0.5f, 0), () => m_diary.Add("end"));
        Update(1, 0, "a1");
        Update(2, 0, "");
        Update(3, 0, "a2");
        Update(4, 0.4f, "");
        Update(5, 0.5f, "a3");
        Update(5, 0.5f, "a4 end");
        Assert.False(m_scheduler.HasRoutines());
    }

    [Fact]
    public void ASequenceGoesOnAfterTheOneItWaitsFor()
    {
        m_scheduler.StartRoutine(Steps("outer", Steps("inner", null, null), Steps("empty")));
        Update(1, 0, "inner1");
        Update(2, 0, "inner2 outer1");
        Update(3, 0, "outer2");
        Assert.False(m_scheduler.HasRoutines());
    }

    [Fact]
    public void StoppingEndsAllThatIsWaitedForAndNothingElse()
    {
        m_scheduler.StartRoutine(Steps("other", 1));
        var outer = m_scheduler.StartRoutine(Ending("outer", Ending("middle", Ending("inner", null))));
        m_scheduler.StopRoutine(outer);
        Assert.Equal(["inner", "middle", "outer"], m_diary.Order());
        Update(1, 0, "other1");
        Assert.Throws<ArgumentException>(() => m_scheduler.StartRoutine(Steps("text", "text")));
    }

    [Fact]
    public void OneThatStopsTheNextHoldsUpNoOther()
    {
        m_scheduler.StartRoutine(Steps("last", null, null));
        var victim = m_scheduler.StartRoutine(Steps("victim", 1));
        m_scheduler.StartRoutine(Stopper());
        Update(1, 0, "last1");

        IEnumerator Stopper()
        {
            yield return null;
            m_scheduler.StopRoutine(victim);
        }
    }

    [Fact]
    public void OneBegunWhenAllWereStoppedAtTheEndOfAnotherGoesOn()
    {
        m_scheduler.StartRoutine(Steps("first", 1), () =>
        {
            m_scheduler.StopAllRoutines();
            m_scheduler.StartRoutine(Steps("next", null, null));
        });
        Update(1, 0, "first1");
        Update(2, 0, "next1");
        Update(3, 0, "next2");
    }

    private void Update(int frame, float time, string expected)
    {
        m_diary.Clear();
        m_scheduler.UpdateAllRoutines(frame, time);
        Assert.Equal(expected, string.Join(' ', m_diary));
    }

    private IEnumerator Steps(string name, params object?[] waits)
    {
        for (var i = 0; i < waits.Length; i++)
        {
            yield return waits[i];
            m_diary.Add(name + (i + 1));
        }
    }

    private IEnumerator Ending(string name, object? wait)
    {
        try
        {
            yield return wait;
        }
        finally
        {
            m_diary.Add(name);
        }
    }
}
