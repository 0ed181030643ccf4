using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Social;
using CrumbClub.Online;

namespace CrumbClub.Game.Store;

/// <summary>
/// The time for the shop's shelves, offers and stamps: the club's once it is known, else the device's. The club's last
/// known offset stays in use while the club is asked again, or the date could jump to and fro.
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

    /// <summary>
    /// Whether a day's gift can be given now. It waits for the time of a shared club: a device whose date is wrong would
    /// otherwise get one at each start.
    /// </summary>
    public static bool CanGive(double lastDay) => !GameDunvelManager.IsTimeAwaited && !HasGiven(lastDay);

    /// <summary>Whether it is time for new goods. It waits like <see cref="CanGive"/>.</summary>
    public static bool HasCome(DateTime time) => !GameDunvelManager.IsTimeAwaited && time <= UtcNow;

    /// <summary>
    /// Limits an end to one period from now. If it lies further away, it was set by a wrong clock, or the device's is wrong
    /// until a shared club tells its time.
    /// </summary>
    public static DateTime AtMost(DateTime end, TimeSpan period) =>
        UtcNow + period is var latest && end > latest && !GameDunvelManager.IsTimeAwaited ? latest : end;
}
