/*
 * Measures play as a session that is paused, resumed and replaced by a new one after more than 60
 * seconds away. The constructor restores the stored session, but Pause, Resume and Skip do nothing
 * until Boot has been called. One sum holds this session's seconds up to the last pause, another
 * those of earlier sessions; the stretch running since PreStartTime is added on demand. Pause
 * folds that stretch into the session's sum and then writes everything to storage.
 */
using System.Globalization;
using CrumbClub.Core;
using CrumbClub.Engine;
using static CrumbClub.Services.ParameterIDs;

namespace CrumbClub.Services;

/// <summary>
/// A stretch of play. It survives a short absence; after a longer one another begins. Also counts the days and seconds
/// that were ever played.
/// </summary>
public sealed class AnalyticsSession : ICommonSegmentationProvider
{
    public const int SESSION_TIMEOUT_SECONDS = 60;

    private const string c_key = "analytics_session";

    private readonly IAnalyticsStorage m_storage;
    private SessionStorage m_sessionStorage;
    private bool m_ready;
    /// <summary>
    /// A restored session counts as paused, so that Resume, called by Boot, can measure the absence
    /// since its StopTime.
    /// </summary>
    private bool m_isPaused = true;
    private long m_lastSessionPlayTime;
    /// <summary>
    /// Covers earlier sessions only. A session's seconds are added when it ends, so OverallPlayTime
    /// doesn't count them twice.
    /// </summary>
    private long m_lastLifetimePlayTime;
    private DateTime? m_overrideCohortDate;

    public AnalyticsSession(IAnalyticsStorage storage)
    {
        m_storage = storage;
        m_sessionStorage = SessionStorage.Read(storage.GetString(c_key, null));
        // Without a stored id there is nothing to go on from: SessionId stays null, and Boot then
        // starts a first session.
        if (string.IsNullOrEmpty(m_sessionStorage.SessionId))
            return;
        CohortDate = m_sessionStorage.CohortDate;
        StartTime = m_sessionStorage.StartTime ?? Now;
        StopTime = m_sessionStorage.StopTime;
        SessionId = m_sessionStorage.SessionId;
        PreStartTime = m_sessionStorage.PreStartTime ?? Now;
        m_lastSessionPlayTime = m_sessionStorage.SessionPlayDuration;
        m_lastLifetimePlayTime = m_sessionStorage.LifetimePlayDuration;
        TotalSessions = m_sessionStorage.TotalSession;
        ActiveDays = m_sessionStorage.ActiveDays;
        LastActiveDay = m_sessionStorage.LastActiveDay;
    }

    public event Action<State>? OnSessionStateChange;

    public enum State
    {
        Started,
        Paused,
        Resumed,
        Stopped,
    }

    /// <summary>When the player began to play at all.</summary>
    public DateTime? CohortDate { get; private set; }

    public DateTime StartTime { get; private set; }

    public DateTime? StopTime { get; private set; }

    /// <summary>When the player last came back.</summary>
    public DateTime PreStartTime { get; private set; }

    public DateTime? LastActiveDay { get; private set; }

    public int TotalSessions { get; private set; }

    public int ActiveDays { get; private set; }

    public string? SessionId { get; private set; }

    /// <summary>A session has begun in this run of the game.</summary>
    public bool HasColdBooted { get; private set; }

    public long SecondsThisSession
    {
        get
        {
            if (m_isPaused)
                return m_lastSessionPlayTime;
            // With 120 seconds from before the last pause and 30.4 seconds since PreStartTime, the
            // result is 150.
            var elapsed = (Now - PreStartTime).TotalSeconds;
            if (elapsed < 0)
                Log.Error(LogID.ANALYTICS, "Session elapsed time is: {0}", elapsed);
            return (long)Math.Round(elapsed) + m_lastSessionPlayTime;
        }
    }

    public long OverallPlayTime => m_lastLifetimePlayTime + SecondsThisSession;

    private static DateTime Now => Stage.Current.Clock.UtcNow;

    public void Boot(DateTime? overrideCohortDate)
    {
        m_overrideCohortDate = overrideCohortDate;
        m_ready = true;
        if (string.IsNullOrEmpty(SessionId))
            StartNewSession();
        else
            Resume();
    }

    public void Resume()
    {
        // A second Resume while the session runs would move PreStartTime forward and lose the
        // seconds since then.
        if (!m_ready || !m_isPaused)
            return;
        if (StopTime is not { } stopTime || stopTime >= Now)
        {
            // The clock was set back: nobody knows how long the player was away.
            m_isPaused = false;
            PreStartTime = Now;
            return;
        }

        var gap = Math.Round((Now - stopTime).TotalMilliseconds);
        // An absence of exactly 60,000 milliseconds still continues the session; 60,001 end it.
        if (gap <= SESSION_TIMEOUT_SECONDS * 1000)
        {
            Continue();
            return;
        }

        StopTime = Now;
        // The finished session moves into the lifetime sum before its own sum is cleared.
        // Listeners to Stopped thus see the full OverallPlayTime and 0 seconds for the session,
        // while SessionId is still the old one.
        m_lastLifetimePlayTime += m_lastSessionPlayTime;
        m_lastSessionPlayTime = 0;
        OnSessionStateChange?.Invoke(State.Stopped);
        StartNewSession();
    }

    /// <summary>Counts and stores what was played so far.</summary>
    public void Pause()
    {
        if (!m_ready || m_isPaused)
            return;
        // Must come before m_isPaused is set, since SecondsThisSession then returns only the old
        // sum.
        m_lastSessionPlayTime = SecondsThisSession;
        m_isPaused = true;
        StopTime = Now;
        OnSessionStateChange?.Invoke(State.Paused);
        SaveSessionStorage();
    }

    /// <summary>Counts the last seconds as a pause, because the computer was asleep.</summary>
    public void Skip(double seconds)
    {
        // Below -1, the gap is longer than the running stretch and so began before it. Between -1
        // and 0 the difference is tolerated and counts as no play.
        var played = (Now - PreStartTime).TotalSeconds - seconds;
        // The pause of a minimised game has already covered this gap.
        if (!m_ready || m_isPaused || played < -1)
            return;
        // If 100 seconds have passed since PreStartTime and 70 of them were slept, 30 are added.
        // StopTime then lies 70 seconds back, so Resume ends this session and starts another; with
        // 40 slept it would continue.
        m_lastSessionPlayTime += (long)Math.Round(Math.Max(0, played));
        (m_isPaused, StopTime) = (true, Now.AddSeconds(-seconds));
        Resume();
    }

    public void AttachCommonSegmentationParams(AnalyticEvent e)
    {
        // Until Boot has decided whether the stored session goes on, its figures are kept out of
        // events.
        if (!m_ready)
            return;
        e.Add(OverallIDs.OV_PLAY_TIME, OverallPlayTime)
            .AddInt(OverallIDs.OV_SESSIONS, TotalSessions)
            .AddInt(OverallIDs.OV_ACTIVE_DAYS, ActiveDays)
            .AddString(OverallIDs.OV_COHORT, CohortDate?.ToString("yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture));
    }

    private void StartNewSession()
    {
        StopTime = null;
        m_isPaused = false;
        PreStartTime = StartTime = Now;
        SessionId = Guid.NewGuid().ToString("D");
        m_lastSessionPlayTime = 0;
        TotalSessions++;
        // A restored cohort date is kept; the date given to Boot only counts for a player who has
        // none.
        CohortDate ??= m_overrideCohortDate ?? Now;
        CountDay();
        OnSessionStateChange?.Invoke(State.Started);
        // Set after the event, so listeners to Started see false for the first session begun in
        // this run and true for later ones. Continuing a stored session leaves it false.
        HasColdBooted = true;
    }

    private void Continue()
    {
        m_isPaused = false;
        // The new stretch begins now, which keeps the absence out of the play time.
        PreStartTime = Now;
        CountDay();
        Log.Info(LogID.ANALYTICS, "Session elapsed time is: {0}: Lifetime: {1}", m_lastSessionPlayTime, OverallPlayTime);
        OnSessionStateChange?.Invoke(State.Resumed);
    }

    private void CountDay()
    {
        var today = Now.Date;
        // A comparison with null is false, so the very first day is counted. A clock set back to
        // an earlier day adds nothing.
        if (today <= LastActiveDay)
            return;
        LastActiveDay = today;
        ActiveDays++;
    }

    private void SaveSessionStorage()
    {
        // Pause has just folded the running stretch into the session's sum, so the stored
        // durations are complete.
        m_sessionStorage = new SessionStorage
        {
            StartTime = StartTime,
            StopTime = StopTime,
            PreStartTime = PreStartTime,
            LastActiveDay = LastActiveDay,
            CohortDate = CohortDate,
            SessionId = SessionId,
            SessionPlayDuration = m_lastSessionPlayTime,
            TotalSession = TotalSessions,
            ActiveDays = ActiveDays,
            LifetimePlayDuration = m_lastLifetimePlayTime,
        };
        m_storage.SetString(c_key, m_sessionStorage.Write());
        m_storage.Flush();
    }
}
