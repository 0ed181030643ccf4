/*
 * Gives event names as constants, so that places noting the same event agree on its spelling. The
 * text itself is sent: AnalyticEvent takes it as its name and CloudAnalyticsProvider passes it on
 * unchanged, so an edited value makes later records appear under another name.
 */
namespace CrumbClub.Services;

/// <summary>Names of the events that many games note.</summary>
public static class EventIDs
{
    public const string USER_INFO = "User Info";
    public const string SESSION_START = "Session Start";
    public const string LOGIN = "Login";
    public const string SESSION_PAUSED = "Session Paused";
    public const string SESSION_RESUMED = "Session Resumed";
    public const string SESSION_END = "Session End";
    public const string CURRENCY_GAINED = "Currency Gained";
    public const string CURRENCY_SPENT = "Currency Spent";
    public const string LEVEL_START = "Level Start";
    public const string LEVEL_END = "Level End";
    public const string PROGRESS = "Progress";
    /// <summary>
    /// CTAAnalytics.GenerateCTAEvent fills in the attributes of this event.
    /// </summary>
    public const string CTA_EVENT = "CTA_Event";
    public const string IVI_COMPLETED = "IVICompleted";
    public const string LEVEL_UP = "Level Up";
    public const string FUNNEL_NUF = "funnel.nuf";
    public const string FUNNEL_RACE_NUF = "funnel.raceNuf";
}
