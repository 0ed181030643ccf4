/*
 * Gives the keys under which values are put into AnalyticEvent.Attributes. Adding the same key
 * twice to one event keeps only the later value. CloudAnalyticsProvider sends the keys as they
 * stand, or with a number behind them when a text is too long for one attribute. The nested class
 * holds names about the player, and PurchaseAnalytics uses some of those as storage keys too.
 */
namespace CrumbClub.Services;

/// <summary>Names of event attributes.</summary>
public static class ParameterIDs
{
    /// <summary>
    /// Filled with the zone's standard name, which stays the same during daylight saving time.
    /// </summary>
    public const string TIMEZONE = "Timezone";
    public const string DEVICE = "Device";
    public const string FORM_FACTOR = "FormFactor";
    /// <summary>
    /// Left out of the event when the device gives no advertising id.
    /// </summary>
    public const string ADVERTIZING_ID = "AdvertizingID";
    public const string DUNVEL_ID = "DunvelID";
    /// <summary>
    /// Begins with a small letter, and keys are compared by case, so "PublisherID" would be a
    /// different attribute.
    /// </summary>
    public const string PUBLISHER_ID = "publisherID";
    public const string CURRENCY_TYPE = "CurrencyType";
    public const string AMOUNT = "Amount";
    public const string EXCHANGED_FOR = "ExchangedFor";
    /// <summary>
    /// The sent text is shorter than the constant's name suggests.
    /// </summary>
    public const string NEW_BALANCE = "Balance";
    public const string PROGRESS = "Progress";
    public const string COLD_BOOT = "Coldboot";
    public const string BOOT_TIME = "Boottime";
    public const string IVI_COUNT = "IVICount";
    public const string IVI_PURPOSE = "IVIPurpose";
    public const string IVI_CONTEXTUAL_INFO = "ContextualInfo";
    public const string IVI_CHAIN = "IVIChain";
    public const string PROGRESSION_TYPE = "ProgressionType";
    public const string PROGRESSION_SUBTYPE = "ProgressionSubType";
    public const string PROGRESS_ACHIEVED = "ProgressAchieved";
    public const string COUNT_TYPE = "CountType";
    public const string IMPRESSION_NAME = "ImpressionName";
    public const string CTA_CATEGORY = "CTA_Category";
    public const string CTA_SUBCATEGORY = "CTA_SubCategory";
    public const string IMPRESSION_VERSION = "ImpressionVersion";
    /// <summary>
    /// Begins at 0 in each run, since CTAHistory doesn't store it; OV_IMPRESSION_COUNT carries the
    /// lifetime count.
    /// </summary>
    public const string IMPRESSIONS_THIS_SESSION = "ImpressionsThisSession";
    public const string FLOW_PLACEMENT = "FlowPlacement";
    /// <summary>
    /// Whole seconds of play without the pauses, from AnalyticsSession.SecondsThisSession.
    /// </summary>
    public const string SECONDS_INTO_SESSION = "SecondsIntoSession";
    public const string RECENT_SCREEN = "RecentScreen";
    public const string RECENT_GAME_MODE = "RecentGameMode";
    public const string DETAILS = "Details";
    public const string PREVIOUS_UI = "PreviousUI";
    public const string PREVIOUS_GAME_MODE = "PreviousGameMode";
    public const string PLAY_TIME = "PlayTime";
    public const string LTE_ID = "LTEID";
    public const string SUBJECT = "Subject";
    public const string SUBJECT_TYPE = "SubjectType";
    public const string LEVEL = "Level";
    public const string PROGRESSION_ID = "Progression";
    public const string VERSION = "Version";

    /// <summary>Names of attributes that describe the player: lifetime totals, rank and origin.</summary>
    public static class OverallIDs
    {
        public const string OV_LEVEL_ENDS = "ov:LevelEnds";
        public const string OV_LEVEL_STARTS = "ov:LevelStarts";
        /// <summary>
        /// This text, the amount's and the currency's are storage keys as well: changing one would
        /// make PurchaseAnalytics look past the totals already stored.
        /// </summary>
        public const string OV_PURCHASE_COUNT = "ov:PurchaseCount";
        public const string OV_PURCHASE_AMOUNT = "ov:PurchaseAmount";
        public const string OV_PLAYER_PROGRESS = "ov:PlayerProgress";
        public const string OV_WORLD_PROGRESS = "ov:WorldProgress";
        public const string OV_LEVEL_PROGRESS = "ov:LevelProgress";
        public const string OV_BEST_ONLINE_TIER = "ov:BestOnlineTier";
        public const string OV_IVIS_COMPLETED = "ov:IVIsCompleted";
        /// <summary>
        /// Seconds over all sessions, with the current one included.
        /// </summary>
        public const string OV_PLAY_TIME = "ov:PlayTime";
        public const string OV_SESSIONS = "ov:Sessions";
        /// <summary>
        /// Counts days, not sessions: two sessions on one UTC day add 1.
        /// </summary>
        public const string OV_ACTIVE_DAYS = "ov:ActiveDays";
        public const string ONLINE_RANK = "OnlineRank";
        public const string ONLINE_TIER = "OnlineTier";
        /// <summary>
        /// Belongs to a single offer, because the history is kept by the offer's name.
        /// </summary>
        public const string OV_IMPRESSION_COUNT = "ov:ImpressionCount";
        public const string OV_CONVERSION_COUNT = "ov:ConversionCount";
        public const string OV_PURCHASE_CURRENCY = "ov:PurchaseCurrency";
        /// <summary>
        /// Sent as a text with date and time down to the millisecond, not just the day.
        /// </summary>
        public const string OV_COHORT = "ov:Cohort";
        public const string MEDIA_SOURCE = "MediaSource";
        public const string AD_NETWORK_PUBLISHER_ID = "AdNetworkPublisherID";
        public const string AD_CAMPAIGN = "AdCampaign";
    }
}
