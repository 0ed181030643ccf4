using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;
using CrumbClub.Localisation;

namespace CrumbClub.Game.Shell;

/// <summary>
/// Decides which badges the tabs of the bottom bar show. The rule for each tab is in the folder of its feature, as a
/// part of this class. Of two badges for one tab the later wins: a tab shows one at a time.
/// </summary>
public sealed partial class BottomBarNotificationManager : SingletonInstance<BottomBarNotificationManager>
{
    /// <summary>Time alone changes what the shop gives for free and who can get a gift.</summary>
    private const float c_refreshSeconds = 10;

    private Wallet? m_wallet;
    private SocialManager? m_social;
    private StoreBoostsManager? m_boosts;
    private float m_refreshTime;
    private bool m_outfitNotificationDirty = true;

    public UINotificationHandler? ClickerNotification { get; set; }

    public UINotificationHandler? EventsNotification { get; set; }

    public UINotificationHandler? StoreNotification { get; set; }

    public UINotificationHandler? OutfitsNotification { get; set; }

    public UINotificationHandler? SocialNotification { get; set; }

    /// <summary>Looks at everything anew, for a tab that could show nothing but its lock before.</summary>
    public void RefreshAll()
    {
        RefreshClickerNotifications(SoftBalance);
        RefreshEventNotifications();
        RefreshStoreNotifications();
        RefreshSocialNotifications();
        m_outfitNotificationDirty = true;
    }

    protected override void OnEnable()
    {
        var bus = App.GameEventManager;
        m_wallet = ProfileManager.Instance!.Wallet;
        m_wallet.OnCurrencyUpdated += OnCurrencyUpdated;
        bus.OnItemPurchased += OnItemPurchased;
        bus.OnItemUnEquipped += OnItemUnEquipped;
        bus.OnItemEquipped += OnItemEquipped;
        bus.OnItemCountIncremented += OnItemCountIncremented;
        bus.OnItemCountDecremented += OnItemCountDecremented;
        App.UIEventManager.OnNotifyBottomBarScreenClosed += OnScreenClosed;
        bus.OnGachaItemPurchased += OnGachaItemPurchased;
        bus.OnMissionCompleted += OnMissionChanged;
        bus.OnMissionClaimed += OnMissionChanged;
        bus.OnDailyDonutAttemptConsumed += OnDailyDonutAttemptConsumed;
        bus.OnLimitedTimeEventStarted += OnEventChanged;
        bus.OnCurrentLimitedTimeEventEnded += OnEventChanged;
        bus.OnModeChangeLoadFinished += OnModeChangeLoadFinished;
        App.UIEventManager.OnMultiBuyChanged += OnMultiBuyChanged;
        LocalisationManager.OnLanguageChangedEvent += OnLanguageChanged;
        m_boosts = StoreManager.Instance?.StoreBoostsManager;
        if (m_boosts is not null)
            m_boosts.OnSoftConversionPurchased += OnSoftConversionPurchased;
        bus.OnPlantPlanted += OnPlantChanged;
        bus.OnPlantHarvested += OnPlantChanged;
        bus.OnFriendAdded += OnFriendAdded;
        m_social = SocialManager.Exists ? SocialManager.Instance : null;
        if (m_social is not null)
            m_social.OnFriendRequestListChanged += OnFriendRequestListChanged;

        RefreshAll();
    }

    protected override void OnDisable()
    {
        var bus = App.GameEventManager;
        m_wallet!.OnCurrencyUpdated -= OnCurrencyUpdated;
        bus.OnItemPurchased -= OnItemPurchased;
        bus.OnItemUnEquipped -= OnItemUnEquipped;
        bus.OnItemEquipped -= OnItemEquipped;
        bus.OnItemCountIncremented -= OnItemCountIncremented;
        bus.OnItemCountDecremented -= OnItemCountDecremented;
        App.UIEventManager.OnNotifyBottomBarScreenClosed -= OnScreenClosed;
        bus.OnGachaItemPurchased -= OnGachaItemPurchased;
        bus.OnMissionCompleted -= OnMissionChanged;
        bus.OnMissionClaimed -= OnMissionChanged;
        bus.OnDailyDonutAttemptConsumed -= OnDailyDonutAttemptConsumed;
        bus.OnLimitedTimeEventStarted -= OnEventChanged;
        bus.OnCurrentLimitedTimeEventEnded -= OnEventChanged;
        bus.OnModeChangeLoadFinished -= OnModeChangeLoadFinished;
        App.UIEventManager.OnMultiBuyChanged -= OnMultiBuyChanged;
        LocalisationManager.OnLanguageChangedEvent -= OnLanguageChanged;
        if (m_boosts is not null)
            m_boosts.OnSoftConversionPurchased -= OnSoftConversionPurchased;
        bus.OnPlantPlanted -= OnPlantChanged;
        bus.OnPlantHarvested -= OnPlantChanged;
        bus.OnFriendAdded -= OnFriendAdded;
        if (m_social is not null)
            m_social.OnFriendRequestListChanged -= OnFriendRequestListChanged;
    }

    protected override void OnUpdate()
    {
        m_refreshTime -= Stage.Time.Delta;
        if (m_refreshTime <= 0)
        {
            m_refreshTime = c_refreshSeconds;
            RefreshStoreNotifications();
            RefreshSocialNotifications();
        }

        if (m_outfitNotificationDirty)
            RefreshOutfitNotifications();
    }

    private void OnCurrencyUpdated(CurrencyType type, double oldValue, double newValue)
    {
        if (type == CurrencyType.Soft)
            RefreshClickerNotifications(newValue);
        else if (type == CurrencyType.SocialGift)
            RefreshSocialNotifications();
    }

    private void OnSoftConversionPurchased(int index)
    {
        RefreshStoreNotifications();
        RefreshSocialNotifications();
    }

    private void OnModeChangeLoadFinished(ModeType type, ModeType previousMode)
    {
        RefreshEventNotifications();
        AnnounceEventBoosts(type);
    }

    private void OnLanguageChanged()
    {
        if (m_isNotifyingNewEventBoosts)
            ShowNewBoosts();
        RefreshStoreNotifications();
        RefreshSocialNotifications();
    }

    private void OnScreenClosed(BottomBarButtonType type)
    {
        switch (type)
        {
            case BottomBarButtonType.StoreTab:
                m_isNotifyingNewEventBoosts = false;
                RefreshStoreNotifications();
                break;
            case BottomBarButtonType.SocialTab:
                RefreshSocialNotifications();
                break;
            case BottomBarButtonType.OutfitsTab:
                NewItemsToNotify.Clear();
                m_outfitNotificationDirty = true;
                break;
        }
    }
}
