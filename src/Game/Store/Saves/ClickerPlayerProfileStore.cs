using System.Diagnostics.CodeAnalysis;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Store;

/// <summary>What the store's shelves hold, what was bought from them and when they are filled again.</summary>
public sealed class ClickerPlayerProfileStore : IRepairedAfterReading
{
    private const int c_conversions = 5;
    private const string c_donutsExpiry = "store:donuts";

    private readonly SavedMoment m_conversionsExpiry = new();
    private readonly SavedMoment m_eventConversionsExpiry = new();
    private readonly SavedMoment m_fomoExpiry = new();
    private readonly SavedMoment m_fomoSubscriptionExpiry = new();
    private readonly SavedMoment m_freeGacha = new();

    public GachaEventSaveData GachaEventSaveData { get; set; } = new();

    public List<string> ItemDefinitionIDs { get; set; } = [];

    public List<bool> FOMOItemPurchased { get; set; } = [];

    public List<int> FOMOItemStarLevel { get; set; } = [];

    public List<string> ItemDefinitionIDsSubscription { get; set; } = [];

    public List<bool> FOMOItemPurchasedSubscription { get; set; } = [];

    public List<int> FOMOItemStarLevelSubscription { get; set; } = [];

    public List<string> ItemDefinitionIDsDonuts { get; set; } = [];

    public List<bool> FOMOItemPurchasedDonuts { get; set; } = [];

    public List<int> FOMOItemStarLevelDonuts { get; set; } = [];

    /// <summary>Which seed packs were bought. Like the next three: none bought when a save lacks it.</summary>
    [AllowNull]
    public List<bool> GardenItemPurchased { get; set => field = value ?? NoneBought(); } = [];

    [AllowNull]
    public List<bool> SoftConversion { get; set => field = value ?? NoneBought(); } = [];

    [AllowNull]
    public List<bool> SoftConversionEvents { get; set => field = value ?? NoneBought(); } = [];

    [AllowNull]
    public List<bool> LimitBreakConversion { get; set => field = value ?? NoneBought(); } = [];

    public double ExpiryTimeConversions
    {
        get => m_conversionsExpiry.Seconds;
        set => m_conversionsExpiry.Seconds = value;
    }

    public double ExpiryTimeConversionsEvents
    {
        get => m_eventConversionsExpiry.Seconds;
        set => m_eventConversionsExpiry.Seconds = value;
    }

    /// <summary>Seconds of the Helping Paw left.</summary>
    public double AutoClickerRemainingDuration { get; set; }

    public double ExpiryTimeFOMO
    {
        get => m_fomoExpiry.Seconds;
        set => m_fomoExpiry.Seconds = value;
    }

    public double ExpiryTimeFOMOSubscription
    {
        get => m_fomoSubscriptionExpiry.Seconds;
        set => m_fomoSubscriptionExpiry.Seconds = value;
    }

    public double FreeGachaTime
    {
        get => m_freeGacha.Seconds;
        set => m_freeGacha.Seconds = value;
    }

    /// <summary>First-time offers shown so far.</summary>
    public int FirstTimeOfferCount { get; set; }

    public List<OfferSave> CurrentOffers { get; set; } = [];

    /// <summary>The outfit that comes with an offer, by the offer's reward.</summary>
    public Dictionary<string, string?> OfferFanOutfitIDs { get; set; } = [];

    /// <summary>The piece that comes with the offer of a prize just drawn, by the offer's reward.</summary>
    public Dictionary<string, ItemMapping> DoubleDownOffers { get; set; } = [];

    /// <summary>What gifts of the gift cat still do. Their time stands still while the game is closed.</summary>
    public List<GiftBuffSave> GiftBuffs { get; set; } = [];

    public DateTime ExpiryDateTimeConversions
    {
        get => m_conversionsExpiry.Date;
        set => m_conversionsExpiry.Date = value;
    }

    public DateTime ExpiryDateTimeConversionsEvents
    {
        get => m_eventConversionsExpiry.Date;
        set => m_eventConversionsExpiry.Date = value;
    }

    public DateTime ExpiryDateTimeFOMO
    {
        get => m_fomoExpiry.Date;
        set => m_fomoExpiry.Date = value;
    }

    public DateTime ExpiryDateTimeFOMOSubscription
    {
        get => m_fomoSubscriptionExpiry.Date;
        set => m_fomoSubscriptionExpiry.Date = value;
    }

    public DateTime FreeGachaTimeDate
    {
        get => m_freeGacha.Date;
        set => m_freeGacha.Date = value;
    }

    /// <summary>When the clothes for Golden Whiskers are exchanged; null in an older save.</summary>
    public static DateTime? ExpiryDateTimeDonuts =>
        DefaultSave.Instance.GetDouble(c_donutsExpiry) is > 0 and var end ? UtilTime.ConvertFromEpochSeconds(end) : null;

    /// <summary>Drops outfits without an id.</summary>
    public void OnAfterDeserialize()
    {
        foreach (var (reward, outfit) in OfferFanOutfitIDs)
        {
            if (string.IsNullOrEmpty(outfit))
                OfferFanOutfitIDs.Remove(reward);
        }
    }

    /// <summary>Takes over what the shop holds now.</summary>
    public void PopulateData()
    {
        if (StoreManager.Instance is not { } store)
            return;
        store.GachaManager.PopulateData(this);
        ExpiryDateTimeFOMO = store.FomoStoreManager.ExpiryTime;
        ExpiryDateTimeFOMOSubscription = store.SubscriptionsFOMOStoreManager.ExpiryTime;
        (ItemDefinitionIDs, FOMOItemPurchased, FOMOItemStarLevel) = Copy(store.FomoStoreManager);
        (ItemDefinitionIDsSubscription, FOMOItemPurchasedSubscription, FOMOItemStarLevelSubscription) =
            Copy(store.SubscriptionsFOMOStoreManager);
        // Older versions take saved clothes for today's after a restart on the same day, so expired ones aren't saved.
        (ItemDefinitionIDsDonuts, FOMOItemPurchasedDonuts, FOMOItemStarLevelDonuts) =
            ShopClock.HasCome(store.DonutsFomoStoreManager.ExpiryTime) ? ([], [], []) : Copy(store.DonutsFomoStoreManager);
        DefaultSave.Instance.SetDouble(c_donutsExpiry, UtilTime.ConvertToEpochSeconds(store.DonutsFomoStoreManager.ExpiryTime));

        var boosts = store.StoreBoostsManager;
        ExpiryDateTimeConversions = boosts.ExpiryTime;
        SoftConversion = [.. boosts.SoftConversionPurchased];
        SoftConversionEvents = [.. boosts.SoftConversionPurchasedEvents];
        GardenItemPurchased = [.. boosts.SeedPackConversionPurchased];
        LimitBreakConversion = [.. boosts.LimitBreakConversionPurchased];
        store.OfferManager.PopulateData(this);
    }

    private static (List<string> Items, List<bool> Purchased, List<int> Stars) Copy(FOMOStoreManager shelf) =>
        ([.. shelf.FomoItems.Select(static item => item.ID)], [.. shelf.FomoItemPurchased], [.. shelf.FomoItemStarLevels]);

    private static List<bool> NoneBought() => [.. new bool[c_conversions]];

    /// <summary>An offer that runs.</summary>
    public sealed record OfferSave(string? ID, string? OutfitID, double ExpiryEpochTime)
    {
        public OfferSave(string id, DateTime expiry)
            : this(id, null, expiry)
        {
        }

        public OfferSave(string id, string? outfitID, DateTime expiry)
            : this(id, outfitID, UtilTime.ConvertToEpochSeconds(expiry))
        {
        }

        public DateTime ExpiryTime => UtilTime.ConvertFromEpochSeconds(ExpiryEpochTime);
    }
}
