using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Events;

/// <summary>Schedules events that last from midnight to midnight UTC.</summary>
internal static class DaySchedule
{
    private const double c_hours = 24;

    public static LimitedTimeEventSheduleDefinition Of(string id, DateTime now) => new(
        id, id, UtilTime.ConvertDateTimeToString(now.Date), UtilTime.ConvertToEpochSeconds(now.Date), c_hours);

    /// <summary>Whether a save belongs to exactly this day: its id alone tells only the day of the week.</summary>
    public static bool Covers(LimitedTimeEventSheduleDefinition day, string? savedID, double? savedStart) =>
        savedID == day.ID && savedStart == day.StartTimeEpoch;
}
