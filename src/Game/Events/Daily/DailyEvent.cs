namespace CrumbClub.Game.Events;

/// <summary>A day with its missions and its wheel.</summary>
public sealed class DailyEvent(LimitedTimeEventSheduleDefinition schedule, LimitedTimeEventDefinition? definition)
    : LimitedTimeEvent(schedule, definition)
{
    public List<Mission> Missions { get; } = [];

    /// <summary>Missions whose reward waits for the player.</summary>
    public List<Mission> MissionsReadyToClaim { get; } = [];

    public List<string> DailySpinRewardIDs { get; } = [];
}
