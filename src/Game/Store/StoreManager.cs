using CrumbClub.Core;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>The shop: its shelves, bowls, offers and purchases.</summary>
public sealed class StoreManager : SingletonInstance<StoreManager>
{
    private const double c_tick = 0.5;
    private static readonly TimeSpan s_outfitPeriod = TimeSpan.FromHours(8);

    private double m_nextTick;
    private StoreCatalogue? m_catalogue;

    public GachaManager GachaManager { get; } = new();

    public IAPManager IAPManager { get; private set; } = null!;

    public OfferManager OfferManager { get; private set; } = null!;

    public StoreBoostsManager StoreBoostsManager { get; private set; } = null!;

    public FOMOStoreManager FomoStoreManager { get; } = new("fomo_slot", leastStars: 0, s_outfitPeriod, static items =>
        PlayerInventoryManager.Instance!.GetFOMOStoreItemDefinitions(
            WorldProgressionManager.Instance!.GetMainModeWorldProgression(), items));

    public FOMOStoreManager SubscriptionsFOMOStoreManager { get; } = new("subs_slot", leastStars: 1, s_outfitPeriod, static items =>
        PlayerInventoryManager.Instance!.GetSubscriptionFOMOStoreItemDefinitions(items));

    /// <summary>Clothes sold for Golden Whiskers, other ones each day.</summary>
    public FOMOStoreManager DonutsFomoStoreManager { get; } = new("donut_slot", leastStars: 0, period: null, static items =>
        PlayerInventoryManager.Instance!.GetDonutsFOMOStoreItemDefinitions(items));

    /// <summary>Features listed here are unlocked for all players, not only for members, so the list is empty.</summary>
    public List<SubscriptionDefinition> SubscriptionDefinitions { get; } = [];

    /// <summary>The packs for stamps: the club's, or the game's own as long as the club has sent no sound ones.</summary>
    public StoreCatalogue Catalogue => m_catalogue ??= ChooseCatalogue();

    /// <summary>The pack or the offer of that product, also one that is sold no more; or none.</summary>
    public IAPDefinition? TryGetIAPDefinition(string? productID) =>
        (IAPDefinition?)App.DefinitionManager.GetOfferDatabase().Definitions.Find(offer => offer.ProductId == productID)
        ?? Catalogue.Find(productID);

    protected override void OnWake()
    {
        GachaManager.AddEvents();
        GachaManager.Initialize();
        IAPManager = new IAPManager();
        OfferManager = new OfferManager();
        StoreBoostsManager = new StoreBoostsManager();
        Restock(ProfileManager.Instance!.PlayerProfile);
    }

    protected override void OnEnable()
    {
        App.GameEventManager.OnAppLoadComplete += OnAppLoadComplete;
        NetworkState.NetworkStateChanged += OnNetworkStateChanged;
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnAppLoadComplete -= OnAppLoadComplete;
        NetworkState.NetworkStateChanged -= OnNetworkStateChanged;
    }

    protected override void OnDestroy()
    {
        GachaManager.RemoveEvents();
        OfferManager.RemoveEvents();
        IAPManager.Shutdown();
    }

    protected override void OnUpdate()
    {
        // While the game is loading, the number of trophies isn't known.
        if (App.GameStateManager.IsLoading || Stage.Time.RealNow < m_nextTick)
            return;
        m_nextTick = Stage.Time.RealNow + c_tick;
        IAPManager.Visit();
        OfferManager.EndExpired();
        StoreBoostsManager.Update();
        if (WorldProgressionManager.Instance is null || PlayerInventoryManager.Instance is null)
            return;
        FomoStoreManager.Update();
        SubscriptionsFOMOStoreManager.Update();
        DonutsFomoStoreManager.Update();
    }

    private static StoreCatalogue ChooseCatalogue()
    {
        var current = App.DefinitionManager.GetStoreCatalogue();
        return current.IsSound(App.DefinitionManager)
            ? current
            : DefinitionManager.Load<StoreCatalogue>(DefinitionManager.Folder);
    }

    /// <summary>There are no cat breaks without a network.</summary>
    private static void OnNetworkStateChanged(NetworkState.Status state) => App.GameEventManager.RewardedAdAvailabilityChanged(
        AdsManager.RewardedAdIsAvailable() && GameStateManager.IsConnectedToInternet());

    /// <summary>The club's tables have been loaded by now, so choose again.</summary>
    private void OnAppLoadComplete() => m_catalogue = null;

    private void Restock(ClickerPlayerProfileSave profile)
    {
        var record = profile.ClickerPlayerProfileStore;
        FomoStoreManager.Restore(
            record.ExpiryDateTimeFOMO, record.ItemDefinitionIDs, record.FOMOItemPurchased, record.FOMOItemStarLevel);
        SubscriptionsFOMOStoreManager.Restore(
            record.ExpiryDateTimeFOMOSubscription, record.ItemDefinitionIDsSubscription,
            record.FOMOItemPurchasedSubscription, record.FOMOItemStarLevelSubscription);
        var today = ShopClock.UtcNow.Date;
        var isSameDay = profile.ClickerPlayerProfileStats.LastSaveDateTime.Date == today;
        DonutsFomoStoreManager.Restore(
            ClickerPlayerProfileStore.ExpiryDateTimeDonuts ?? (isSameDay ? today.AddDays(1) : today), record.ItemDefinitionIDsDonuts,
            record.FOMOItemPurchasedDonuts, record.FOMOItemStarLevelDonuts);
    }
}
