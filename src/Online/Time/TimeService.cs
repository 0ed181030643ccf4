using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Online;

/// <summary>Knows how far the device's clock is off the service's, and how far that can be trusted.</summary>
public sealed class TimeService : OnlineService
{
    /// <summary>
    /// Seconds since 1970 for the year 9000. Later times are rejected: they are milliseconds, or would overflow
    /// calculations with dates.
    /// </summary>
    private const long c_endOfTime = 221_845_392_000;

    /// <summary>Seconds by which the system may correct its clock by itself.</summary>
    private const double c_smallCorrection = 10;

    /// <summary>Seconds. Requests time out long before, so a longer one was interrupted by sleep and its time is outdated.</summary>
    private const double c_longestAnswer = 60;

    private double m_calendarStart;

    /// <summary>How reliable the offset is. Between two synchronisations it can only get worse.</summary>
    public enum Reliability
    {
        NoTime,
        TimeUnreliableDisconnected,
        TimeUnreliableLostFocus,
        TimeReliable,
    }

    /// <summary>Raised after each attempt, with the service's time if it gave one.</summary>
    public event Action<bool, long>? Synchronised;

    /// <summary>Seconds since 1970 in the last good answer.</summary>
    public long LastServerTimeRaw { get; private set; }

    public Reliability ServerTimeReliability
    {
        get
        {
            // The system clock was changed, so the offset is no longer right.
            if (field == Reliability.TimeReliable && Math.Abs(CalendarStart - m_calendarStart) > c_smallCorrection)
                field = Reliability.TimeUnreliableLostFocus;
            return field;
        }
        private set;
    }

    /// <summary>Seconds to add to the device's clock.</summary>
    public long LocalToServerOffsetRaw { get; private set; }

    public DateTime LastServerTime => Helpers.EpochTimeToUTCTime(LastServerTimeRaw);

    public long ComputedCurrentServerTimeRaw => (long)(DeviceTime + LocalToServerOffsetRaw);

    public DateTime ComputedCurrentServerTime => Helpers.EpochTimeToUTCTime(ComputedCurrentServerTimeRaw);

    public TimeSpan LocalToServerOffset => TimeSpan.FromSeconds(LocalToServerOffsetRaw);

    private static double DeviceTime => (Stage.Current.Clock.UtcNow - Helpers.EpochTimeStamp).TotalSeconds;

    /// <summary>The system time at which the monotonic clock was 0. It only changes when the system clock is set.</summary>
    private static double CalendarStart => DeviceTime - Stage.Current.Clock.Seconds;

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        LastServerTimeRaw = 0;
        LocalToServerOffsetRaw = 0;
        Application.ApplicationPaused += OnApplicationPaused;
        NetworkState.NetworkStateChanged += OnNetworkStateChanged;
    }

    /// <summary>Asks for the time if the known one isn't reliable, or in any case when forced.</summary>
    public void Synchronise(bool force)
    {
        if (force || ServerTimeReliability != Reliability.TimeReliable)
            AskForTime().Forget();
    }

    private async Task AskForTime()
    {
        var start = DeviceTime;
        var response = await PostAsync("/time", DunvelRequestOptions.None);
        if (response.Json() is { } answer && Helpers.TryGetTypedValue<long>(answer, "utc", out var time)
            && time is >= 0 and < c_endOfTime && DeviceTime - start < c_longestAnswer)
        {
            LastServerTimeRaw = time;
            LocalToServerOffsetRaw = (long)(time - DeviceTime);
            m_calendarStart = CalendarStart;
            ServerTimeReliability = Reliability.TimeReliable;
            Synchronised?.Invoke(true, time);
            return;
        }
        LowerTo(Reliability.TimeUnreliableDisconnected);
        Synchronised?.Invoke(false, 0);
    }

    private void LowerTo(Reliability reliability)
    {
        if (ServerTimeReliability > reliability)
            ServerTimeReliability = reliability;
    }

    private void OnApplicationPaused(bool isPaused)
    {
        LowerTo(Reliability.TimeUnreliableLostFocus);
        if (!isPaused)
            Synchronise(false);
    }

    private void OnNetworkStateChanged(NetworkState.Status state)
    {
        if (state == NetworkState.Status.Offline)
            LowerTo(Reliability.TimeUnreliableDisconnected);
        else
            Synchronise(false);
    }
}
