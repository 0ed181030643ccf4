/*
 * Owns the lifetime of analytics for one boot and sends the events for sessions, loading, levels
 * and boss fights. With a bus and analytics present, the constructor registers this object as the
 * provider of common parameters, follows the session state and calls Listen; Dispose takes back
 * the registration and the session handler. From then on events arrive by callback. Each boss
 * fight gets its own BossAnalyticsTracking, made at the start of the fight and disposed after its
 * result is sent.
 */
using System.Globalization;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Social;
using CrumbClub.Online;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Sends the game's analytics events, if analytics are enabled. Every boot creates a new instance.</summary>
public sealed partial class AnalyticsManager : ICommonSegmentationProvider, IDisposable
{
    /// <summary>
    /// Stays null if the constructor attached nothing, which tells Dispose that there is no
    /// registration to take back.
    /// </summary>
    private readonly GameEventManager? m_bus;
    /// <summary>
    /// The tracker of the fight in progress, null between fights.
    /// </summary>
    private BossAnalyticsTracking? m_bossTracking;
    private int m_loadStartTime;

    /// <summary>Sends events for what the bus reports; without a bus, only for direct calls.</summary>
    public AnalyticsManager(GameEventManager? bus = null)
    {
        // Leaving here keeps m_bus null. Direct calls still work, as they check for analytics
        // themselves.
        if (bus is null || !Analytics.Exists)
            return;
        m_bus = bus;
        Analytics.RegisterSegmentationProvider(this);
        Analytics.Instance.SessionStateChanged += OnSessionStateChanged;
        Listen(bus);
    }

    /// <summary>
    /// The clock counts seconds, so 2.5 becomes 2500.
    /// </summary>
    private static int MillisecondsSinceStart => (int)(Stage.Current.Time.RealNow * 1000);

    /// <summary>
    /// Star level 3 of an item "bun" gives "3_bun", the same under every system language.
    /// </summary>
    public static string GetItemIDForAnx(AItem item) => FormattableString.Invariant($"{item.StarLevel}_{item.ID}");

    /// <summary>
    /// Reads the state anew at each call. Without a profile the donut count is 0, and an event ID
    /// is added only while such an event is running.
    /// </summary>
    public void AttachCommonSegmentationParams(AnalyticEvent e)
    {
        e.AddInt("ov:LevelEnds", (int)WorldProgressionManager.Trophies)
            .AddInt("Mode", (int)ModeManager.Current)
            .AddInt("ov:IVIsCompleted", DefaultSave.Instance.GetInt("IVIsCompleted", 0))
            .AddInt("ov:DailyDonuts",
                ProfileManager.Instance?.PlayerProfile.ClickerPlayerProfileStats.DailyDonutEventCompletionCount ?? 0);
        if (LimitedTimeEventsManager.Instance?.CurrentEvent is { } party)
            e.AddString("eventID", party.ID);
        if (LimitedTimeEventsManager.Instance?.LimitedTimeEventsGachaManager.CurrentEvent is { } gacha)
            e.AddString("gatchaEventid", gacha.ID);
    }

    public void Dispose()
    {
        // Ends a fight that is still open, so that its handlers don't stay on the game's bus.
        m_bossTracking?.Dispose();
        // Analytics may have gone since the constructor ran, so Instance is touched only after
        // asking again.
        if (m_bus is null || !Analytics.Exists)
            return;
        Analytics.RemoveSegmentationProvider(this);
        Analytics.Instance.SessionStateChanged -= OnSessionStateChanged;
    }

    /// <summary>
    /// isSegmented decides whether the common parameters are added to the event.
    /// </summary>
    private static AnalyticEvent Event(string name, bool isSegmented = true) => Analytics.Event(name, isSegmented);

    private static void OnSessionStateChanged(AnalyticsSession.State state)
    {
        if (state != AnalyticsSession.State.Started)
            return;
        var start = Event("Session Start", isSegmented: false);
        var isColdBoot = !Analytics.Instance.Session.HasColdBooted;
        // Time since launch measures the boot only on a cold one; for a later session it would
        // include play.
        if (isColdBoot)
            start.AddFloat("Boottime", (float)Stage.Current.Time.RealNow);
        start.Add("Coldboot", isColdBoot).Send();
    }

    private void OnAppLoadComplete()
    {
        // Read before BootFlowComplete, so that nothing this call does to the session can change
        // the answer.
        var isFirst = Analytics.Instance.Session.TotalSessions == 0;
        // The club's clock decides the player's first day, since this computer's may be wrong.
        var time = CoreObjectManager.ServiceManager?.GetService<TimeService>();
        // Without a time service, or with an unreliable server time, null is passed in place of
        // this computer's time.
        Analytics.Instance.BootFlowComplete(
            time is { ServerTimeReliability: TimeService.Reliability.TimeReliable } ? time.ComputedCurrentServerTime : null);
        Event("Load", isSegmented: false)
            .AddString("loadType", "boot")
            .AddString("loadDetail", isFirst ? "Initial" : "Subsequent")
            .AddInt("loadTime", MillisecondsSinceStart)
            .Send();
        // The first level has no finished level before it to trigger its Level Start, so it is
        // sent here, in the first session only.
        if (isFirst)
            SendLevelStart(WorldProgressionManager.Trophies);
    }

    private static void SendUserInfoEvent()
    {
        // An ID of 0 counts as no user and is passed on as null.
        var id = DefaultSave.Instance.GetLong(GameDunvelManager.LastDunvelId);
        var info = AnalyticsHelper.UserInfoEvent(id == 0 ? null : id.ToString(CultureInfo.InvariantCulture))
            .AddString("Cohort", Analytics.Instance.Session.CohortDate?.ToString("G", CultureInfo.InvariantCulture));
        AttributionManager.Instance.AttachCommonSegmentationParams(info);
        RemoteBalancingManager.Instance?.AttachCommonSegmentationParams(info);
        info.Send();
    }

    private static void SendLevelStart(double level)
    {
        var start = Event("Level Start")
            .AddInt("levelIndex", (int)level)
            .AddInt("catLevel", (int)(ClickerEngine.Instance?.BaseClickerGenerator.Level ?? 0));
        GameAnalyticsHelper.AttachFanLevels(start);
        Core.Log.Info(
            LogID.GAME_ANALYTICS, "{0} event with index {1}, catLevel {2}", start.Name, start.Attributes["levelIndex"],
            start.Attributes["catLevel"]);
        start.Send();
    }

    private void OnBossStarted(BossProgression progression)
    {
        // If a fight begins before the last one has ended, the old tracker is dropped without a
        // result; otherwise it would go on counting.
        m_bossTracking?.Dispose();
        m_bossTracking = new BossAnalyticsTracking();
    }

    private void OnBossEnded(BossResult result)
    {
        // The result goes first, because Dispose cleans up the buffs that SendResult reads.
        // Without a tracked fight nothing is sent.
        m_bossTracking?.SendResult(result);
        m_bossTracking?.Dispose();
        m_bossTracking = null;
    }
}
