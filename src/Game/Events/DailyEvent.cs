namespace CrumbClub.Game.Events;

/// <summary>The missions of the day.</summary>
public sealed class DailyEvent(LimitedTimeEventDefinition? definition) : LimitedTimeEvent(definition)
{
    /// <summary>Missions whose reward waits for the player.</summary>
    public List<Mission> MissionsReadyToClaim { get; } = [];
}
