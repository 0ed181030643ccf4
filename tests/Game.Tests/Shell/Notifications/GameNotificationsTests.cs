/*
 * Checks which reminders are scheduled when the game is paused, when they are shown, and that
 * resuming cancels them. The constructor boots the game, registers for notifications and replaces
 * the display with a list of titles. Tests then send window events and move the clock by hand,
 * stepping the stage so that due reminders are handled.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Progression;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

public sealed class GameNotificationsTests : IDisposable
{
    private readonly BootedGame m_game = new();
    private readonly List<string> m_shown = [];

    public GameNotificationsTests()
    {
        m_game.Boot();
        GameNotifications.RegisterForNotifications(isWanted: true);
        LocalNotifications.Instance.Show = (title, _) => m_shown.Add(title);
    }

    private static IReadOnlyList<LocalNotification> Waiting => LocalNotifications.Instance.Scheduled;

    private static LimitedTimeEventsManager Events => LimitedTimeEventsManager.Instance!;

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void EveryReasonToCallHasItsTimeAndItsNumber()
    {
        // Progress is set first, because initialising the unlocks reads it.
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 30;
        FeatureUnlockManager.Instance!.Initalize();
        Party.Begin(hours: 0.5);
        Events.NextEvents.Add(new LimitedTimeEvent(Party.Schedule("", startsIn: 48), null));
        var left = m_game.Clock.UtcNow;

        m_game.Stage.Notices.Tell(WindowEventKind.Paused);
        // The party of half an hour gives 0.5 and the event starting in two days gives 48. The
        // other five times need no event.
        Assert.Equal(
            [0.5, 1, 24, 48, 72, 168, 336], Waiting.Select(call => Math.Round((call.ScheduledTimeUTC - left).TotalHours, 3)));
        Assert.Equal(Enumerable.Range(1, 7), Waiting.Select(static call => call.BadgeNumber));
        m_game.Stage.Notices.Quit();
        Assert.Equal(7, Waiting.Count);

        // Fifteen rounds of 24 hours bring the clock to 360 hours, beyond the last reminder at
        // 336.
        for (var day = 0; day <= 14; day++)
        {
            m_game.Stage.Step();
            m_game.Clock.Advance(24 * 3600);
        }

        m_game.Stage.Step();
        // The reminders of the first hour and the first day come together.
        Assert.Equal(6, m_shown.Count);
        Assert.Empty(Waiting);
    }

    /// <summary>
    /// Five reminders exist without the donut event. Its end adds a sixth when it is 13 seconds
    /// away, but not at 12.
    /// </summary>
    [Theory]
    [InlineData(12, 5)]
    [InlineData(13, 6)]
    public void WhatIsDueAtOnceIsNotWorthACallAndComingBackCancelsAll(int seconds, int calls)
    {
        Events.DailyDonutsEventManager.CurrentDailyDonutEvent =
            new DailyDonutEvent(Party.Schedule("", hours: seconds / 3600.0), null);
        m_game.Stage.Notices.Tell(WindowEventKind.Paused);
        Assert.Equal(calls, Waiting.Count);
        m_game.Stage.Notices.Tell(WindowEventKind.Resumed);
        Assert.Empty(Waiting);
    }

    [Fact]
    public void WhoLetTheComputerSleepForAWeekIsCalledOnce()
    {
        m_game.Stage.Notices.Tell(WindowEventKind.Paused);
        // After 180 hours the reminders for hours 1, 24, 72 and 168 are all overdue and are shown
        // as one. The one for hour 336 still waits.
        m_game.Clock.Advance(7.5 * 24 * 3600);
        m_game.Stage.Step();
        Assert.Single(m_shown);
        Assert.Single(Waiting);
    }

    /// <summary>
    /// The identifier 4 does not appear in the text; the notification_id comes from
    /// SystemIdentifier.
    /// </summary>
    [Fact]
    public void ACallIsWrittenAsSystemsTakeIt() => Assert.Equal(
        """{"title":"T","message":"M","small_icon":"notification_icon","badge_number":1,"notification_id":1,"channel_id":"default"}""",
        new LocalNotification
        {
            Identifier = 4,
            SystemIdentifier = 1,
            Title = "T",
            Message = "M",
            Icon = "notification_icon",
            BadgeNumber = 1,
            Channel = "default",
        }.ToString());
}
