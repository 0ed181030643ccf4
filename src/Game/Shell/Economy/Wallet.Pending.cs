using System.Numerics;
using CrumbClub.Core;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Shell;

// What is on its way to the player. It is kept with the profile, so that it arrives even if the game ends before.
public sealed partial class Wallet
{
    public void AddPendingReward(RewardDefinition reward) => WalletSave.PendingRewards.Add(new PendingReward(reward));

    /// <summary>Takes back a reward that is no longer due.</summary>
    public void RemovePendingReward(string rewardID)
    {
        if (FindPendingReward(rewardID) is { } pending)
            WalletSave.PendingRewards.Remove(pending);
    }

    public void ClaimPendingRewards(bool instant)
    {
        for (var i = WalletSave.PendingRewards.Count - 1; i >= 0; i--)
            ClaimPendingReward(WalletSave.PendingRewards[i].Reward, instant);
    }

    public void ClaimPendingReward(string rewardID, bool instant) =>
        ClaimPendingReward(FindPendingReward(rewardID)?.Reward, instant);

    /// <summary>Pays a pending reward once, with all that an offer added to it.</summary>
    public void ClaimPendingReward(RewardDefinition? reward, bool instant)
    {
        if (reward is null || FindPendingReward(reward.ID) is not { Reward: { } recorded } pending)
            return;

        // No file may hold both the reward and what it paid.
        using (ProfileManager.Instance?.HoldSaves())
        {
            var (multiplier, hasOfferOutfit) = OfferManager.GrantExtras(reward, profile.ClickerPlayerProfileStore);
            GrantGoods(reward, withOutfit: !hasOfferOutfit);
            Pay(recorded, instant, multiplier);
            WalletSave.PendingRewards.Remove(pending);
        }
    }

    /// <summary>Pays a reward at once. Without flying icons the currencies are there when this returns.</summary>
    public void ClaimReward(RewardDefinition? reward, bool instant)
    {
        if (reward is null)
            return;
        GrantGoods(reward, withOutfit: true);
        Pay(reward, instant, multiplier: 1);
    }

    /// <summary>Has the counters show what a reward has paid instantly.</summary>
    public void ShowPaid(RewardDefinition reward)
    {
        foreach (var (type, amount) in reward.Rewards)
        {
            if (amount > 0)
                UpdateCurrency(type == CurrencyType.SoftSubNodeValue ? CurrencyType.Soft : type);
        }
    }

    /// <summary>Records an amount that is in flight to the wallet.</summary>
    public void AddPendingCurrency(WalletCurrency entry) => WalletSave.PendingCurrency.Add(entry);

    public bool RemovePendingCurrency(WalletCurrency? entry) =>
        entry is not null && UtilList.TryFastErase(WalletSave.PendingCurrency, entry);

    /// <summary>Keeps coins for the player that are still to be shown or collected, in place of the amount kept before.</summary>
    public void KeepPendingCoins(ref WalletCurrency? entry, double amount)
    {
        RemovePendingCurrency(entry);
        entry = amount > 0 ? new WalletCurrency(CheckSoftModeType(CurrencyType.Soft), amount) : null;
        if (entry is not null)
            AddPendingCurrency(entry);
    }

    /// <summary>Credits all that was in flight.</summary>
    public void ClaimPendingCurrencies()
    {
        var inFlight = WalletSave.PendingCurrency;
        while (inFlight.Count > 0)
        {
            var entry = inFlight[0];
            inFlight.RemoveAt(0);
            AddCurrency(entry.Type, entry.Value, save: true, updateUI: true);
        }
    }

    internal static void GrantItem(string itemID, double starLevel, string source)
    {
        if (App.DefinitionManager.GetItemDatabase().GetDefinitionByID(itemID) is { } item)
            PlayerInventoryManager.Instance?.RewardItem(item, (int)starLevel, source);
    }

    internal static void GrantOutfit(string outfitID, RewardDefinition reward)
    {
        if (App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID(outfitID) is not { } outfit)
            return;
        foreach (var itemID in outfit.RequiredItemIDs)
            GrantItem(itemID, reward.ItemStarLevel, reward.ID);
    }

    private static void GrantGoods(RewardDefinition reward, bool withOutfit)
    {
        if (reward.IsItemReward)
            GrantItem(reward.ItemID, reward.ItemStarLevel, reward.ID);
        if (reward.IsItemFanReward && withOutfit)
            GrantOutfit(reward.ItemFanID, reward);
        if (reward.IsStickerReward)
            LimitedTimeEventsManager.Instance?.LimitedTimeEventStickerManager.GainSticker(reward.StickerID, reward.StickerLevel);
        if (!reward.IsFanReward)
            return;
        if (App.DefinitionManager.GetIdleGeneratorDefinition(reward.FanID) is { } fan)
            ClickerEngine.Instance?.RewardIdleGenerator(fan);
        else
            Log.Error(LogID.GAME_CORE, "Couldn't get the fan definition for: {0}", reward.FanID);
    }

    private PendingReward? FindPendingReward(string rewardID) =>
        WalletSave.PendingRewards.Find(pending => pending.Reward?.ID == rewardID);

    private void Pay(RewardDefinition reward, bool instant, double multiplier)
    {
        if (instant)
        {
            AddCurrency(reward, save: false, updateUI: false, sendToAnalytic: true, multiplier);
            return;
        }

        foreach (var (type, amount) in reward.Rewards)
        {
            App.GameEventManager.CurrencyEarned(
                type,
                amount * multiplier,
                reward.ID,
                Vector3.Zero,
                overridePosition: false,
                CurrencyFlyingPositionConversionType.WorldSpaceToCanvas,
                useMaxIcons: true,
                maxIcons: 10);
        }
    }
}
