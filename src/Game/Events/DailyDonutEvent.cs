namespace CrumbClub.Game.Events;

/// <summary>The donut run of the day.</summary>
public sealed class DailyDonutEvent(LimitedTimeEventDefinition? definition) : LimitedTimeEvent(definition)
{
    /// <summary>Runs left today.</summary>
    public int AttemptsRemaining { get; set; }
}
