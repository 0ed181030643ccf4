/*
 * Checks how play time is split into sessions and added up across pauses, restarts, sleep and a
 * changed clock. The tests move the base class's manual clock, send window notices with Tell or
 * run frames with Play, and then read Session. A run counts only after BootFlowComplete, so each
 * Restart is followed by another call of it.
 */
using CrumbClub.Engine;
using static CrumbClub.Services.AnalyticsSession.State;

namespace CrumbClub.Services.Tests;

public sealed class AnalyticsSessionTests : AnalyticsTest
{
    private static AnalyticsSession Session => Hub.Session;

    /// <summary>
    /// After exactly 60 s away the session goes on: 100 + 50 = 150 s. One millisecond more starts a
    /// second session with only the last 50 s. The overall time is 150 s both times, as the absence
    /// never counts.
    /// </summary>
    [Theory]
    [InlineData(60.000, 1, 150)]
    [InlineData(60.001, 2, 50)]
    public void ASessionSurvivesAMinuteAndNoMore(double secondsAway, int sessions, int secondsThisSession)
    {
        var hadBooted = true;
        // The base class subscribed States.Add earlier, so the first Started is already in the
        // list here and Count is 1. HasColdBooted must still be false at that moment.
        Hub.SessionStateChanged += state => hadBooted = state == Started && States.Count == 1 ? Session.HasColdBooted : hadBooted;
        Hub.BootFlowComplete();
        Assert.False(hadBooted);
        var id = Session.SessionId;
        Clock.Advance(100);
        Tell(WindowEventKind.Paused);
        Clock.Advance(secondsAway / 2);
        // A repeated pause mustn't restart the measured absence: 30.0005 s from here would wrongly
        // keep the session in the second case.
        Tell(WindowEventKind.Paused);
        Assert.Equal(100, Session.SecondsThisSession);
        Clock.Advance(secondsAway / 2);
        Tell(WindowEventKind.Resumed);
        Clock.Advance(50);

        Assert.Equal((sessions, secondsThisSession, 150), (Session.TotalSessions, Session.SecondsThisSession, Session.OverallPlayTime));
        Assert.Equal(sessions == 1, id == Session.SessionId);
        Assert.Equal(sessions == 1 ? [Started, Paused, Resumed] : [Started, Paused, Stopped, Started], States);
        // Another window in front is no absence.
        Tell(WindowEventKind.FocusLost);
        Clock.Advance(100);
        Tell(WindowEventKind.FocusGained);
        Assert.Equal(250, Session.OverallPlayTime);
    }

    [Fact]
    public void TheNextRunGoesOnWhereTheLastEnded()
    {
        Hub.BootFlowComplete(new DateTime(2024, 3, 1, 0, 0, 0, DateTimeKind.Utc));
        var id = Session.SessionId;
        Clock.Advance(100);
        Quit();
        Assert.Contains("133542939090000000", File.ReadAllText(Path.Combine(Folder, "preferences.json")), StringComparison.Ordinal);

        // 50 s between two runs is under a minute, so the session keeps its id and its 100 s. The
        // day that passes further down starts session 2 on active day 2.
        Clock.Advance(50);
        Restart();
        Hub.BootFlowComplete();
        Assert.Equal((id, 100, 1), (Session.SessionId, Session.SecondsThisSession, Session.ActiveDays));
        Quit();

        Clock.Advance(24 * 3600);
        Restart();
        Hub.BootFlowComplete();
        Assert.Equal((2, 2, 100), (Session.TotalSessions, Session.ActiveDays, Session.OverallPlayTime));
        Assert.Equal(new DateTime(2024, 3, 1), Session.CohortDate);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheComputersSleepIsNoPlay(bool isMinimised)
    {
        Hub.BootFlowComplete();
        Play(100);
        if (isMinimised)
            Tell(WindowEventKind.Paused);
        // No frame runs during these eight hours. Unless the window was minimised, the gap shows
        // only at the next step, which may cost that step's second, hence 19 to 20.
        Clock.Advance(8 * 3600);
        if (isMinimised)
            Tell(WindowEventKind.Resumed);
        Play(20);
        Assert.Equal(2, Session.TotalSessions);
        Assert.InRange(Session.SecondsThisSession, 19, 20);
        Assert.InRange(Session.OverallPlayTime, 119, 120);
    }

    [Fact]
    public void AClockThatWasSetBackNeitherAddsTheAbsenceNorStopsTheCount()
    {
        Hub.BootFlowComplete();
        Clock.Advance(100);
        Quit();
        // The absence is now negative, about minus three days. It must count as nothing, leaving
        // 100 + 20 = 120.
        Clock.UtcNow -= TimeSpan.FromDays(3);
        Restart();
        Hub.BootFlowComplete();
        Clock.Advance(20);
        Assert.Equal(120, Session.OverallPlayTime);
    }
}
