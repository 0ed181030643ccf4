using CrumbClub.Game.Interface;
using CrumbClub.Online;

namespace CrumbClub.Game.Social;

/// <summary>The time by which plants grow and gifts come, the same for all players of a club.</summary>
public static class ClubClock
{
    public const long Day = TimeSpan.SecondsPerDay;

    /// <summary>Whether the club's time is known. This computer's clock can't be trusted.</summary>
    public static bool IsReliable => Service is { ServerTimeReliability: TimeService.Reliability.TimeReliable };

    /// <summary>Seconds since 1970.</summary>
    public static long Now => Service?.ComputedCurrentServerTimeRaw ?? (long)UtilTime.SecondsSinceEpoch;

    public static long SecondsToNextDay => Day - Now % Day;

    private static TimeService? Service => CoreObjectManager.ServiceManager?.GetService<TimeService>();
}
