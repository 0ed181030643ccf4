/*
 * Serves the game's facts as static properties that forward to one lazily made instance per
 * thread, which joins the shipped ProjectConfig with what a ParametersPlatform found out about the
 * device. Making that instance also counts a start of the game, so the first fact read on a thread
 * changes the store. The session count and the installation id live in the store given to Start.
 * Call Start before any fact is read, or both go to a store in memory first.
 */
namespace CrumbClub.Core;

/// <summary>Facts about the game and the device it runs on, and how often it has been played.</summary>
public sealed class Parameters
{
    public const string UnknownParamString = "unknown";
    public const int UnknownParamInt = 0;

    private const string c_sessionCountKey = "param:sc";

    private static readonly int s_parametersCategory = ConsoleLog.CreateCategory("Parameters");

    // Like the scene tree, they belong to the thread that runs the game.
    [ThreadStatic]
    private static Parameters? s_instance;

    /// <summary>
    /// Null until Start or the first use on this thread. A field initialiser would run for one
    /// thread only, so the Store property fills it in on demand.
    /// </summary>
    [ThreadStatic]
    private static IStoredValues? s_store;

    private readonly ParametersPlatform m_parameters;
    private readonly ProjectConfig m_projectConfig = ProjectConfig.Instance;

    private Parameters()
    {
        m_parameters = new ParametersPlatform_Desktop(m_projectConfig, Store);
        // Goes through Store, not Instance: s_instance is still null here, so asking for Instance
        // would construct without end.
        SessionCount++;
        // The handler is static, so removing it first leaves one subscription when Start leads to
        // a second instance; otherwise a resume would count twice.
        Application.ApplicationPaused -= CountResume;
        Application.ApplicationPaused += CountResume;
    }

    public static string AppName => Instance.m_projectConfig.AppName;

    public static string AppShortName => Instance.m_projectConfig.AppShortName;

    public static string AppVersion => Instance.m_projectConfig.BuildVersion;

    public static string BundleIdentifier => Instance.m_parameters.BundleIdentifier;

    public static string AppVersionCode => Instance.m_parameters.AppVersionCode;

    public static string BuildNumber => Instance.m_projectConfig.BuildNumber;

    public static string BuildTime => Instance.m_projectConfig.BuildTime;

    public static string ITunesApplicationId => Instance.m_projectConfig.ITunesApplicationIdentifier;

    public static string GooglePlayProjectId => Instance.m_projectConfig.GooglePlayProjectIdentifier;

    public static string Carrier => Instance.m_parameters.Carrier;

    public static string DeviceName => Instance.m_parameters.DeviceName;

    public static string DeviceShortName => Instance.m_parameters.DeviceShortName;

    public static string DeviceType => Instance.m_parameters.DeviceType;

    public static bool IsTablet => Instance.m_parameters.IsTablet;

    /// <summary>The device's language, such as "es".</summary>
    public static string Language => Instance.m_parameters.Language;

    /// <summary>The device's region, such as "MX".</summary>
    public static string Locale => Instance.m_parameters.Locale;

    public static string OS => Instance.m_parameters.OS;

    public static string OsVersion => Instance.m_parameters.OsVersion;

    public static string UDID => Instance.m_parameters.UDID;

    public static string AdvertisingID => Instance.m_parameters.AdvertisingID;

    public static string AdvertisingIDType => Instance.m_parameters.AdvertisingIDType;

    public static bool IsAdvertisingTrackingEnabled => Instance.m_parameters.IsAdvertisingTrackingEnabled;

    /// <summary>
    /// Held in memory by the platform object, so it is UnknownParamInt again once Start has dropped
    /// the instance.
    /// </summary>
    public static int SecurityScore
    {
        get => Instance.m_parameters.SecurityScore;
        set => Instance.m_parameters.SecurityScore = value;
    }

    /// <summary>Number of starts and resumes so far; reading it counts none. Saved with the store's next save.</summary>
    public static int SessionCount
    {
        // Before this thread has an instance, this is the count from earlier runs, without the
        // present start.
        get => Store.GetInt(c_sessionCountKey, 0);
        private set => Store.SetInt(c_sessionCountKey, value);
    }

    private static Parameters Instance => s_instance ??= new Parameters();

    private static IStoredValues Store => s_store ??= new TransientValues();

    /// <summary>Begins a run of the game whose values this store keeps.</summary>
    public static void Start(IStoredValues store)
    {
        s_store = store;
        // Drops the facts tied to the earlier store; the next one asked for builds a new instance
        // and adds 1 to this store's count.
        s_instance = null;
    }

    /// <summary>Writes all facts to the log.</summary>
    public static void LogAll() => Log.Info(
        s_parametersCategory,
        "Paramaters: AppName: {0}, AppShortName: {1}, AppVersion: {2}, AppVersionCode: {3}, BuildNumber: {4}, "
        + "BuildTime: {5}, Carrier: {6}, DeviceName: {7}, DeviceShortName: {8}, DeviceType: {9}, IsTablet: {10}, "
        + "Language: {11}, Locale: {12}, OS: {13}, OsVersion: {14}, UDID: {15}",
        AppName, AppShortName, AppVersion, AppVersionCode, BuildNumber, BuildTime, Carrier, DeviceName,
        DeviceShortName, DeviceType, IsTablet, Language, Locale, OS, OsVersion, UDID);

    private static void CountResume(bool isPaused)
    {
        // The event reports both ends of a pause; counting only the resume makes the pair add 1,
        // not 2.
        if (!isPaused)
            SessionCount++;
    }
}
