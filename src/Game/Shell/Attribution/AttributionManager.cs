/*
 * Connects the game's analytics with the configured attribution service. OnWake subscribes to the
 * service, starts it and hands over the player's number, which later logins update. Data about the
 * player's origin arrives by event, is kept in m_conversionData, and is then attached to ordinary
 * events and to milestones. Without a configuration nothing is started and Send does nothing.
 */
using System.Globalization;
using CrumbClub.Core;
using CrumbClub.Game.Social;
using CrumbClub.Online;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Knows which advertisement brought the player, if a service tells.</summary>
public sealed class AttributionManager : Singleton<AttributionManager>
{
    /// <summary>
    /// Data has arrived, but holds no text under either member name.
    /// </summary>
    private const string c_none = "None";
    /// <summary>
    /// No usable data has arrived so far, which differs from data that lacks the member.
    /// </summary>
    private const string c_unknown = "Unknown";

    /// <summary>
    /// The attribute's name in our events and the member of the service's data, with a second member for when the first
    /// is missing.
    /// </summary>
    private static readonly (string Attribute, string Member, string Otherwise)[] s_attributes =
    [
        ("MediaSource", "media_source", ""),
        ("AdNetworkPublisherID", "af_siteid", ""),
        ("AdCampaign", "campaign", ""),
        ("AdSetID", "af_adset_id", "adset_id"),
        ("AdSetName", "af_adset", "adset"),
    ];

    private AttributionConfig? m_config;
    private UserService? m_users;
    /// <summary>
    /// Null until the service delivers a JSON object; a later delivery replaces the whole
    /// dictionary.
    /// </summary>
    private Dictionary<string, object?>? m_conversionData;

    public bool HasConversionData => m_conversionData is not null;

    /// <summary>Adds where the player came from, as far as it is known.</summary>
    public void AttachCommonSegmentationParams(AnalyticEvent e)
    {
        if (HasConversionData)
            AttachConversionData(e);
        if (m_config is { Service.DeviceId: { Length: > 0 } device })
            e.AddString("AppsflyerID", device);
    }

    /// <summary>Tells the service of something the player has reached.</summary>
    internal void Send(AnalyticEvent milestone)
    {
        if (m_config is null)
            return;
        // Unlike AttachCommonSegmentationParams, this attaches the attributes even before data
        // arrives, so an early milestone carries "Unknown" in each of them.
        AttachConversionData(milestone);
        m_config.Service.SendEvent(milestone.Name, milestone.Attributes.ToDictionary(
            static attribute => attribute.Key,
            static attribute => attribute.Value?.ToString(CultureInfo.InvariantCulture) ?? ""));
    }

    protected override void OnWake()
    {
        base.OnWake();
        m_config = ConfigManager.Instance.GetConfig<AttributionConfig>();
        if (m_config is null)
        {
            Log.Info(LogID.GAME_CORE, "AttributionConfig is not set on ConfigManager! Attribution will not function!");
            return;
        }

        // Subscribing comes before Start, so that data raised while the service starts is not
        // missed.
        m_config.Service.ConversionDataReceived += OnConversionDataReceived;
        m_config.Service.Start(m_config.DevKey, Parameters.ITunesApplicationId, m_config.EnableDebugLogging);
        m_users = CoreObjectManager.ServiceManager?.GetService<UserService>();
        m_users?.LoginChanged += OnLoginChanged;
        // LoginChanged only tells of later changes, so a player who is already signed in has to be
        // read here.
        SetupDunvelId(GameDunvelManager.GetDunvelId());
    }

    protected override void OnDestroy()
    {
        m_users?.LoginChanged -= OnLoginChanged;
        m_config?.Service.ConversionDataReceived -= OnConversionDataReceived;
        m_config?.Service.Stop();
        base.OnDestroy();
    }

    private void OnLoginChanged(User? user) => SetupDunvelId(user?.DunvelID ?? 0);

    private void SetupDunvelId(long id)
    {
        // 0 stands for no player, as after a logout; the service is then told nothing and is not
        // given a new number.
        if (id == 0)
            return;
        Log.Info(LogID.GAME_CORE, "Attribution Setting Dunvel ID: {0}", id);
        // The configuration can't be null here: OnWake returns before the first call and before
        // subscribing when there is none.
        m_config!.Service.SetCustomerUserId(id.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// The event may come on any thread, so parsing and assignment are left to Stage.Post. JSON
    /// that is not an object makes the field null again.
    /// </summary>
    private void OnConversionDataReceived(string data) =>
        Stage.Post(() => m_conversionData = JSON.Deserialise(data) as Dictionary<string, object?>);

    private void AttachConversionData(AnalyticEvent e)
    {
        foreach (var (attribute, member, otherwise) in s_attributes)
        {
            // If "af_adset_id" is missing but "adset_id" is "42", AdSetID becomes "42". A value
            // that isn't text counts as missing too.
            e.AddString(attribute, m_conversionData is not { } data
                ? c_unknown
                : data.GetValueOrDefault(member) as string ?? data.GetValueOrDefault(otherwise) as string ?? c_none);
        }
    }
}
