using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Online;

namespace CrumbClub.Game.Store;

/// <summary>
/// The time by which shelves are filled, offers end and stamps are given: the club's, as soon as it is known. It holds while
/// the club is asked again, or each rest would lead to another day and back.
/// </summary>
public static class ShopClock
{
    public static DateTime UtcNow => CoreObjectManager.ServiceManager?.GetService<TimeService>()
        is { ServerTimeReliability: not TimeService.Reliability.NoTime } club
            ? Stage.Current.Clock.UtcNow + club.LocalToServerOffset
            : Stage.Current.Clock.UtcNow;

    /// <summary>The day's beginning, in seconds.</summary>
    public static double Today => UtilTime.ConvertToEpochSeconds(UtcNow.Date);

    /// <summary>
    /// Whether a day's gift was given for today. Around midnight the computer's calendar, asked before the club's, may have
    /// been a day ahead.
    /// </summary>
    public static bool HasGiven(double lastDay) => lastDay - Today is 0 or TimeSpan.SecondsPerDay;

    /// <summary>An end that lies further away than it can has been set by a wrong clock, and comes in due time all the same.</summary>
    public static DateTime AtMost(DateTime end, TimeSpan period) => UtcNow + period is var latest && end > latest ? latest : end;
}
