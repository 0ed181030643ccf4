namespace CrumbClub.Game.Events;

/// <summary>More coins for some minutes.</summary>
public sealed class LimitedTimeEventFlashEvent(LimitedTimeEventSheduleDefinition schedule, LimitedTimeEventDefinition? definition)
    : LimitedTimeEvent(schedule, definition)
{
    public int ExtendedCount { get; private set; }
}
