namespace CrumbClub.Game.Events;

/// <summary>The donut run of the day.</summary>
public sealed class DailyDonutEvent(LimitedTimeEventSheduleDefinition schedule, LimitedTimeEventDefinition? definition)
    : LimitedTimeEvent(schedule, definition)
{
    /// <summary>Free runs left today; below 0 it counts the bought ones.</summary>
    public int AttemptsRemaining { get; set; }
}
