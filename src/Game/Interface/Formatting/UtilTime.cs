using System.Globalization;
using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Moments as whole seconds since 1970, the way the game saves them. All of them are UTC.</summary>
public static class UtilTime
{
    public static readonly DateTime Epoch = DateTime.UnixEpoch;

    private static readonly double s_firstSecond = ConvertToEpochSeconds(DateTime.MinValue);
    private static readonly double s_lastSecond = ConvertToEpochSeconds(DateTime.MaxValue.Date);

    public static double SecondsSinceEpoch => ConvertToEpochSeconds(Stage.Current.Clock.UtcNow);

    public static double ConvertToEpochSeconds(DateTime timestamp) => Math.Floor((timestamp - Epoch).TotalSeconds);

    /// <summary>Clamped to the range of <see cref="DateTime"/>, because a damaged save may hold any number.</summary>
    public static DateTime ConvertFromEpochSeconds(double totalSeconds) => double.IsNaN(totalSeconds)
        ? Epoch
        : Epoch.AddSeconds(Math.Clamp(totalSeconds, s_firstSecond, s_lastSecond));

    /// <summary>Whether the time lies in the range; its end doesn't.</summary>
    public static bool IsWithinDateTimeRange(DateTime start, DateTime end, DateTime time) => start <= time && time < end;

    /// <summary>In the US format, independent of the system's culture data.</summary>
    public static string ConvertDateTimeToString(DateTime dateTime) =>
        dateTime.ToString("M/d/yyyy h:mm:ss tt", CultureInfo.InvariantCulture);
}
