using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.SaveStore;

namespace CrumbClub.Play;

/// <summary>
/// Watches what a player owns and which prizes are taken. Whatever ends the game, the next one must begin with what was
/// there at some moment: a prize without its mark would be paid twice, a mark without its prize is a loss.
/// </summary>
internal sealed class Belongings
{
    /// <summary>A save may be as old as this, and the player has done little since.</summary>
    private const double c_secondsToRemember = 30;

    private const string c_stampDay = "store:coupons:day";

    private readonly Dictionary<string, double> m_seen = [];

    public void Watch(Stage stage) => stage.AddSystem(FramePhase.EndOfFrame, () =>
    {
        if (!App.Instance!.IsBooting)
            m_seen[List()] = stage.Clock.Seconds;
    });

    /// <summary>What any save may hold now, the latest last.</summary>
    public List<string> TakeRecent()
    {
        var now = m_seen.Values.DefaultIfEmpty().Max();
        List<string> recent = [.. m_seen.Where(moment => now - moment.Value < c_secondsToRemember)
            .OrderBy(static moment => moment.Value).Select(static moment => moment.Key)];
        m_seen.Clear();
        return recent;
    }

    /// <summary>Null if the player has what they had at one of those moments. With a new day come new stamps, missions and runs.</summary>
    public static string? FindFault(List<string> moments)
    {
        var now = List();
        return moments.Exists(moment => GetGoods(moment) == GetGoods(now)) || !moments.Exists(static moment => moment.StartsWith(Day, StringComparison.Ordinal)) ? null : $"{now}\n    but at last there was\n    {moments.LastOrDefault()}";
    }

    /// <summary>Without the day, which may turn, or turn back by the club's clock, while the power is out.</summary>
    private static string GetGoods(string moment) => moment[moment.IndexOf(',', StringComparison.Ordinal)..];

    /// <summary>The shop's and that of the tasks: for a moment around midnight, one of them may have turned alone.</summary>
    private static string Day => FormattableString.Invariant(
        $"day {ShopClock.Today / TimeSpan.SecondsPerDay:0} {LimitedTimeEventsManager.Instance!.CurrentDailyEvent?.StartDate:MM-dd}");

    /// <summary>Coins and presents for friends are left out: they come by themselves.</summary>
    private static string List()
    {
        var save = ProfileManager.Instance!.PlayerProfile;
        var wallet = PlayedGame.Wallet;
        var goods = new SortedDictionary<string, double>(StringComparer.Ordinal);
        for (var type = CurrencyType.Soft; type < CurrencyType.Count; type++)
            Add(type, wallet.GetCurrency(type).Value);
        foreach (var flying in save.WalletSave.PendingCurrency)
            Add(flying.Type, flying.Value);
        foreach (var reward in save.WalletSave.PendingRewards.Select(static pending => pending.Reward!))
        {
            foreach (var (type, amount) in reward.Rewards)
                Add(type, amount);
            if (reward.IsItemReward)
                Count(reward.ItemID, 1);
            var outfit = save.ClickerPlayerProfileStore.OfferFanOutfitIDs.GetValueOrDefault(reward.ID) ?? reward.ItemFanID;
            foreach (var piece in App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID(outfit)?.RequiredItemIDs ?? [])
                Count(piece, 1);
        }
        foreach (var piece in PlayerInventoryManager.Instance!.OwnedItems)
            Count(piece.ID, piece.Count);
        foreach (var sticker in LimitedTimeEventsManager.Instance!.LimitedTimeEventStickerManager.StickerCollection)
            Count(sticker.ID, sticker.Level + 1);
        // Today's stamp comes with the first start of the day.
        var hasStamp = ShopClock.HasGiven(DefaultSave.Instance.GetDouble(c_stampDay));
        Count("stamps", Math.Min(PawStamps.Most, PawStamps.Count + (hasStamp ? 0 : 1)));
        return $"{Day}, {Marks(save)}, {string.Join(", ", goods.Select(static good => $"{good.Key} {good.Value:0}"))}";

        void Add(CurrencyType type, double amount)
        {
            if (amount > 0 && type is not (CurrencyType.Soft or CurrencyType.EventSoft or CurrencyType.SoftSubNodeValue
                or CurrencyType.SocialGift))
                Count(type.ToString(), amount);
        }

        void Count(string good, double amount) => goods[good] = goods.GetValueOrDefault(good) + amount;
    }

    /// <summary>What remembers that something has been paid out or sold.</summary>
    private static string Marks(ClickerPlayerProfileSave save)
    {
        var (events, store, party) = (LimitedTimeEventsManager.Instance!, StoreManager.Instance!, save.ClickerProfileEvents);
        var missions = events.CurrentDailyEvent?.Missions.Count(static mission => mission.MissionRewardClaimed);
        var shelves = new[] { store.FomoStoreManager, store.SubscriptionsFOMOStoreManager, store.DonutsFomoStoreManager }
            .Select(static shelf => shelf.ExpiryTime > ShopClock.UtcNow ? shelf.FomoItemPurchased.Count(static isSold => isSold) : 0);
        return $"map {ProgressionRewardManager.Instance!.LastClaimedRewardIndex}, party {party.EventProgression.LastClaimedProgressionReward}, "
            + $"missions {missions}, runs {events.CurrentDailyDonutEvent?.AttemptsRemainingAfterPayment}, shelves {string.Join(' ', shelves)}, "
            + $"purchases {save.ClickerPlayerProfileTracking.PurchaseCount}";
    }
}
