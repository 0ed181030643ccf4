using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Events;

/// <summary>Events that last from midnight to midnight, by the clock of the world.</summary>
internal static class DaySchedule
{
    private const double c_hours = 24;

    public static LimitedTimeEventSheduleDefinition Of(string id, DateTime now) => new(
        id, id, UtilTime.ConvertDateTimeToString(now.Date), UtilTime.ConvertToEpochSeconds(now.Date), c_hours);

    /// <summary>Whether something was saved on that very day; the same weekday comes again.</summary>
    public static bool Covers(LimitedTimeEventSheduleDefinition day, string? savedID, double? savedStart) =>
        savedID == day.ID && savedStart == day.StartTimeEpoch;
}
