/*
 * Checks lookups by time on one shared calendar of three parties, each four hours long, starting
 * 10, 20 and 30 hours after the epoch.
 */
namespace CrumbClub.Game.Events;

/// <summary>A calendar of parties knows what runs and what comes, to the second.</summary>
public sealed class ScheduleTests
{
    private static readonly LimitedTimeEventScheduleDatabase s_calendar = new()
    {
        Definitions = [Party("snow", startHour: 10), Party("reef", startHour: 20), Party("moon", startHour: 30)],
    };

    /// <summary>
    /// A party runs from its first moment up to but not including its end: snow runs at 10 and is
    /// over at 14. The list of coming parties holds at most two and leaves out one that starts at
    /// this very moment.
    /// </summary>
    [Theory]
    [InlineData(9, null, "snow", "snow reef")]
    [InlineData(10, "snow", "reef", "reef moon")]
    [InlineData(14, null, "reef", "reef moon")]
    [InlineData(20, "reef", "reef", "moon")]
    [InlineData(25, null, "moon", "moon")]
    [InlineData(30, "moon", "moon", "")]
    [InlineData(35, null, null, "")]
    public void TheCalendarKnowsWhatRunsAndWhatComes(double hour, string? running, string? next, string coming)
    {
        var now = DateTime.UnixEpoch.AddHours(hour);
        var later = new List<LimitedTimeEventSheduleDefinition>();
        s_calendar.TryGetNextEventsByTime(now, 2, later);

        Assert.Equal(running, s_calendar.TryGetEventByTime(now)?.ID);
        Assert.Equal(next, s_calendar.TryGetNextEventByTime(now)?.ID);
        Assert.Equal(coming, string.Join(' ', later.Select(schedule => schedule.ID)));
    }

    private static LimitedTimeEventSheduleDefinition Party(string id, double startHour) =>
        new(id, id, "", startHour * 3600, durationHours: 4);
}
