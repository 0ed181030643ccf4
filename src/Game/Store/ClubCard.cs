using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Store;

/// <summary>The Club Card: thirty days with gems each day and a members' shelf of clothes in the shop.</summary>
public sealed class ClubCard
{
    public const int Days = 30;

    private const string c_dailyReward = "club_card_daily";
    private const string c_until = "sub:until";
    private const string c_last = "sub:last";

    /// <summary>The card as the shop sells it, with its price and the reward paid at once.</summary>
    public static StoreProduct? Product =>
        StoreManager.Instance?.Catalogue.GetSection(StoreCatalogue.Subscription).FirstOrDefault();

    /// <summary>The shop has a section for it.</summary>
    public static bool IsOffered =>
        FeatureUnlockManager.IsFeatureUnlocked(FeatureID.SubscriptionsFOMOStore) && Product is not null;

    public static RewardDefinition? DailyReward => App.DefinitionManager.GetRewardByID(c_dailyReward);

    public static bool IsMember => Save.GetDouble(c_until) > UtilTime.ConvertToEpochSeconds(ShopClock.UtcNow);

    public static int DaysLeft => IsMember ? (int)Math.Ceiling((Until - ShopClock.UtcNow).TotalDays) : 0;

    public static bool CanCollect => IsMember && ShopClock.CanGive(Save.GetDouble(c_last));

    private static KeyValueSave Save => DefaultSave.Instance;

    private static DateTime Until => UtilTime.ConvertFromEpochSeconds(Save.GetDouble(c_until));

    /// <summary>Adds thirty days to what is left. The caller saves.</summary>
    public static void Extend()
    {
        var start = IsMember ? Until : ShopClock.UtcNow;
        Save.SetDouble(c_until, UtilTime.ConvertToEpochSeconds(start.AddDays(Days)));
    }

    /// <summary>Pays today's gems, once.</summary>
    public static bool Collect()
    {
        if (!CanCollect || DailyReward is not { } reward)
            return false;
        var profile = ProfileManager.Instance!;
        profile.Change(() =>
        {
            Save.SetDouble(c_last, ShopClock.Today);
            profile.Wallet.ClaimReward(reward, instant: false);
        });
        return true;
    }
}
