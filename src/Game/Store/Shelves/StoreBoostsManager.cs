using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Exchanges gems for coins, milk and seeds: each pack once a day, and the smallest ones for nothing.</summary>
public sealed class StoreBoostsManager
{
    private const int c_flyingIcons = 10;

    private static readonly TimeSpan s_period = TimeSpan.FromHours(24);

    /// <summary>Raised with the index of a bought pack.</summary>
    public event Action<int>? OnSoftConversionPurchased;

    /// <summary>Raised after a purchase, and when all packs are available again.</summary>
    public event Action? Changed;

    public StoreBoostsManager()
    {
        var record = ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileStore;
        ExpiryTime = record.ExpiryDateTimeConversions;
        SoftConversionPurchased = Read(record.SoftConversion, "soft_conversion");
        SoftConversionPurchasedEvents = Read(record.SoftConversionEvents, "event_soft_conversion");
        LimitBreakConversionPurchased = Read(record.LimitBreakConversion, "limit_break");
        SeedPackConversionPurchased = Read(record.GardenItemPurchased, "seed_pack");
    }

    /// <summary>When all packs are available again: one period from now at the latest, even if the device's clock was set back.</summary>
    public DateTime ExpiryTime
    {
        get => field = ShopClock.AtMost(field, s_period);
        private set;
    }

    /// <summary>Which packs of coins were taken in this period; likewise below.</summary>
    public List<bool> SoftConversionPurchased { get; }

    public List<bool> SoftConversionPurchasedEvents { get; }

    public List<bool> LimitBreakConversionPurchased { get; }

    public List<bool> SeedPackConversionPurchased { get; }

    private static bool IsAtParty => ModeManager.Current == ModeType.EventMode;

    public List<bool> GetPurchased(Conversion conversion) => conversion switch
    {
        Conversion.Coins => IsAtParty ? SoftConversionPurchasedEvents : SoftConversionPurchased,
        Conversion.Milk => LimitBreakConversionPurchased,
        _ => SeedPackConversionPurchased
    };

    public static CostDefinition? GetCost(Conversion conversion, int index) =>
        App.DefinitionManager.GetCostByID(IDOf(conversion, index));

    public static RewardDefinition? GetReward(Conversion conversion, int index) =>
        App.DefinitionManager.GetRewardByID(IDOf(conversion, index));

    /// <summary>How much a pack pays, coins by what they are worth where the player is now.</summary>
    public static double GetAmount(RewardDefinition reward) =>
        reward.GetPrimaryTypeAllSoftTypesAsSoft() == CurrencyType.Soft
            ? reward.GetCurrentModeSoftCurrencyReward()
            : reward.GetPrimaryCurrencyValue(realValue: false);

    public bool IsFreeConversion()
    {
        var purchased = GetPurchased(Conversion.Coins);
        return purchased.Where((isPurchased, index) => !isPurchased && GetCost(Conversion.Coins, index) is { CurrencyValue: 0 }).Any();
    }

    /// <summary>Puts all packs back when the day is over.</summary>
    public void Update()
    {
        if (!ShopClock.HasCome(ExpiryTime))
            return;
        foreach (var purchased in (ReadOnlySpan<List<bool>>)
            [SoftConversionPurchased, SoftConversionPurchasedEvents, LimitBreakConversionPurchased, SeedPackConversionPurchased])
        {
            for (var i = 0; i < purchased.Count; i++)
                purchased[i] = false;
        }

        ExpiryTime = ShopClock.UtcNow + s_period;
        Changed.Tell();
    }

    public bool Purchase(Conversion conversion, int index)
    {
        var purchased = GetPurchased(conversion);
        if (purchased[index] || GetCost(conversion, index) is not { } cost || GetReward(conversion, index) is not { } reward)
            return false;
        var profile = ProfileManager.Instance!;
        using (profile.HoldSaves())
        {
            if (!profile.Wallet.SpendCurrency(cost, save: false, updateUI: true))
                return false;
            purchased[index] = true;
            Pay(reward);
            ProfileManager.SaveProfile(instant: true);
        }

        OnSoftConversionPurchased.Tell(index);
        Changed.Tell();
        return true;
    }

    private static string IDOf(Conversion conversion, int index) => conversion switch
    {
        Conversion.Coins => IsAtParty ? $"event_soft_conversion_{index}" : $"soft_conversion_{index}",
        Conversion.Milk => $"limit_break_{index}",
        _ => $"seed_pack_{index}"
    };

    private static void Pay(RewardDefinition reward) => App.GameEventManager.CurrencyEarned(
        reward.GetPrimaryTypeAllSoftTypesAsSoft(), GetAmount(reward), reward.ID, Vector3.Zero, overridePosition: false,
        CurrencyFlyingPositionConversionType.None, useMaxIcons: true, c_flyingIcons);

    /// <summary>One entry for each existing pack. Packs that the save doesn't know count as not bought.</summary>
    private static List<bool> Read(List<bool> saved, string id)
    {
        var packs = App.DefinitionManager.GetCostDatabase().Definitions
            .Count(cost => cost.ID.StartsWith($"{id}_", StringComparison.Ordinal));
        return [.. Enumerable.Range(0, packs).Select(saved.ElementAtOrDefault)];
    }
}
