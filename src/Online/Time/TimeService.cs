using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Online;

/// <summary>Knows how far the device's clock is off the service's, and how far that can be trusted.</summary>
public sealed class TimeService : OnlineService
{
    /// <summary>In the year 9000. Milliseconds sent for seconds lie behind it, and nobody could reckon with them.</summary>
    private const long c_endOfTime = 221_845_392_000;

    /// <summary>Seconds that the device's calendar may move by itself, as it is put right now and then.</summary>
    private const double c_smallCorrection = 10;

    /// <summary>Seconds; requests are given up long before. What seems to take longer was read after a sleep.</summary>
    private const double c_longestAnswer = 60;

    private double m_calendarStart;

    /// <summary>How far the difference can be trusted; what happens meanwhile only ever lowers it.</summary>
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
            // Since the calendar was set, the difference is another one.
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

    /// <summary>The device's time when its steady clock stood at 0.</summary>
    private static double CalendarStart => DeviceTime - Stage.Current.Clock.Seconds;

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        LastServerTimeRaw = 0;
        LocalToServerOffsetRaw = 0;
        Application.ApplicationPaused += OnApplicationPaused;
        NetworkState.NetworkStateChanged += OnNetworkStateChanged;
    }

    /// <summary>Asks for the time, unless it is known well enough or the caller insists.</summary>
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
