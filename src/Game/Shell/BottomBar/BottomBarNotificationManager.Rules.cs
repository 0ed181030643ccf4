/*
 * Works out which badges the bottom tabs show for generators, events, store, outfits and friends.
 * Each Refresh method reads the current state of its managers and switches badge types on or off,
 * and returns early when its badge or a manager it needs is absent. Where two types could apply,
 * the code turns off the one that must not show. Spare outfit pieces are counted once and cached
 * until m_haveEquippableItemsDirty is set again.
 */
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Shell;

// Of two badges for one tab the later wins: a tab shows one at a time.
public sealed partial class BottomBarNotificationManager
{
    /// <summary>Up to these districts affordable levels are worth a badge; later there always are some.</summary>
    private const double c_clickerThreshold = 10;
    private const double c_idleThreshold = 50;

    /// <summary>So few levels are not.</summary>
    private const double c_levelUpAmountThreshold = 2;

    /// <summary>
    /// Indexed by ItemType. The same array is cleared and refilled at each recount, and
    /// HaveEquippableItemsByType hands it out, so a caller who keeps it sees it change.
    /// </summary>
    private readonly bool[] m_haveEquippableItems = new bool[(int)ItemType.Count];
    /// <summary>
    /// Starts out true so that the first request counts the items. Whatever changes owned or worn
    /// copies has to set it, or the old answer stays.
    /// </summary>
    private bool m_haveEquippableItemsDirty = true;
    /// <summary>
    /// Kept in a field because RefreshEventNotifications also runs for other reasons; it is shown
    /// only outside the main mode.
    /// </summary>
    private bool m_eventRewardNotificationOn;
    /// <summary>
    /// While true, RefreshStoreNotifications leaves the store's badges alone.
    /// </summary>
    private bool m_isNotifyingNewEventBoosts;

    /// <summary>Copies bought since the wardrobe was last closed, and not worn yet.</summary>
    public HashSet<(PlayerItem Item, int Slot)> NewItemsToNotify { get; } = [];

    /// <summary>For each kind of outfit piece, whether the player has a copy that nobody wears.</summary>
    public static IReadOnlyList<bool> HaveEquippableItemsByType => Instance?.FindEquippableItems() ?? [];

    /// <summary>
    /// Needs the wallet to be set already; there is no fallback.
    /// </summary>
    private double SoftBalance => m_wallet!.GetCurrency(CurrencyType.Soft).Value;

    /// <summary>An event has something to be fetched, or no longer.</summary>
    public void ToggleEventRewardExlimation(bool on)
    {
        m_eventRewardNotificationOn = on;
        RefreshEventNotifications();
    }

    private void RefreshClickerNotifications(double balance)
    {
        if (ClickerEngine.Instance is not { } engine || ClickerNotification is not { } badges)
            return;
        // Without a manager the player counts as being in district 0, where the rule for the very
        // first level applies.
        var district = WorldProgressionManager.Instance?.CurrentProgressionData.WorldProgression ?? 0;
        var isAffordable = district <= c_clickerThreshold && IsWorthABadge(engine.BaseClickerGenerator);
        // Clicker levels stop counting after district 10, idle generators after 50, so in district
        // 30 only the latter can raise the badge by their levels.
        if (district <= c_idleThreshold)
            isAffordable |= engine.BaseIdleGenerators.Exists(IsWorthABadge);
        // An affordable buff counts in any district.
        isAffordable |= engine.BaseIdleGenerators.Exists(generator => generator.CanBuyNextBuff(balance));
        var next = engine.GetNextLockedIdleGenerator(false);
        badges.ToggleNotificationType(UINotificationType.Exlamation, isAffordable);
        // The next locked generator gets the "New" badge as soon as the balance covers its base
        // cost, whatever the exclamation mark shows.
        badges.ToggleNotificationType(UINotificationType.New, next is not null && next.PurchaseCostBase <= balance);

        bool IsWorthABadge(BaseGenerator generator)
        {
            var levels = generator.GetMultiBuyMax(balance, useLevelCap: true);
            // The first one of all is news.
            if (district == 0 && generator.Level <= 1 && levels > 0)
                return true;
            // Both limits must hold. With a multi-buy of 1, two affordable levels are too few and
            // three are enough; with 10, seven are too few and twelve are enough.
            return levels > c_levelUpAmountThreshold && levels >= engine.MultiBuy.GetMultiBuyValue();
        }
    }

    private void RefreshEventNotifications()
    {
        if (EventsNotification is not { } badges || LimitedTimeEventsManager.Instance is not { } events)
            return;
        // Other modes show only the reward mark; the number and "New" are switched off because
        // they belong to the main mode's events.
        if (ModeManager.Current != ModeType.MainMode)
        {
            badges.ToggleNotificationType(UINotificationType.Number, false);
            badges.ToggleNotificationType(UINotificationType.Exlamation, m_eventRewardNotificationOn);
            badges.ToggleNotificationType(UINotificationType.New, false);
            return;
        }

        // Leaves the badges as they are, rather than clearing them, while the feature is locked.
        if (!FeatureUnlockManager.IsFeatureUnlocked(FeatureID.LimitedTimeEvents))
            return;
        var claimable = events.CurrentDailyEvent?.MissionsReadyToClaim.Count ?? 0;
        var hasDonuts = events.DailyDonutsEventManager.CurrentDailyDonutEvent is { AttemptsRemaining: > 0 }
            && FeatureUnlockManager.IsFeatureUnlocked(FeatureID.DailyDonuts);
        // Remaining donut attempts count as one, however many there are: three claimable missions
        // and two attempts show 4.
        var count = claimable + (hasDonuts ? 1 : 0);
        var isOnlyDonuts = hasDonuts && claimable == 0;
        // Switches off the type that won't be used before the other is set. Donuts alone give an
        // exclamation mark, claimable missions a number; with neither, both end up off.
        badges.ToggleNotificationType(isOnlyDonuts ? UINotificationType.Number : UINotificationType.Exlamation, false);
        badges.SetNotificationValue(UINotificationType.Number, $"{count}");
        badges.ToggleNotificationType(
            isOnlyDonuts ? UINotificationType.Exlamation : UINotificationType.Number, count > 0);
        // New means that the running event is not the one saved last.
        var isNewEvent = events.CurrentEvent is not null && !events.LastSavedEventIsCurrentEvent();
        badges.ToggleNotificationType(
            UINotificationType.New, isNewEvent && FeatureUnlockManager.IsFeatureUnlocked(FeatureID.SpecialEvents));
    }

    private void RefreshStoreNotifications()
    {
        if (m_isNotifyingNewEventBoosts || StoreNotification is not { } badges || StoreManager.Instance is not { } store)
            return;
        var isFree = store.GachaManager.IsFreeGacha() || store.StoreBoostsManager.IsFreeConversion();
        if (isFree)
            badges.SetNotificationValue(UINotificationType.New, LocalizationUtil.GetLocalization(LocalizationIDs.Free));
        else
            badges.ToggleNotificationType(UINotificationType.Exlamation, false);
        badges.ToggleNotificationType(UINotificationType.New, isFree);
    }

    private void RefreshOutfitNotifications()
    {
        m_outfitNotificationDirty = false;
        if (OutfitsNotification is not { } badges || ClickerEngine.Instance is not { } engine)
            return;
        var canDressBetter = false;
        var equippable = FindEquippableItems();
        // One kind of piece is enough: a spare copy exists and the clicker generator wears nothing
        // of that kind. A better piece for a filled place doesn't count.
        for (var type = ItemType.Type1; type < ItemType.Count; type++)
            canDressBetter |= equippable[(int)type] && !engine.BaseClickerGenerator.IsEquipped(type);
        // A lock that announces the tab is none of these and stays.
        badges.ToggleNotificationType(UINotificationType.Exlamation, canDressBetter && NewItemsToNotify.Count == 0);
        // New items win over the exclamation mark, which the line above allows only when this set
        // is empty.
        badges.ToggleNotificationType(UINotificationType.New, NewItemsToNotify.Count > 0);
    }

    private void RefreshSocialNotifications()
    {
        if (SocialNotification is not { } badges)
            return;
        var hasNews = FeatureUnlockManager.IsFeatureUnlocked(FeatureID.Social) && HasNewsOfFriends();
        if (FeatureUnlockManager.IsFeatureUnlocked(FeatureID.SocialGarden))
        {
            // Matches only a list that exists, isn't empty and starts with false; otherwise the
            // garden check below decides. The early return keeps the last line from switching
            // "New" off again.
            if (m_boosts?.SeedPackConversionPurchased is [false, ..])
            {
                badges.SetNotificationValue(
                    UINotificationType.New, LocalizationUtil.GetLocalization(LocalizationIDs.Free));
                badges.ToggleNotificationType(UINotificationType.Exlamation, hasNews);
                badges.ToggleNotificationType(UINotificationType.New, true);
                return;
            }

            hasNews |= HasWorkInGarden();
        }

        badges.ToggleNotificationType(UINotificationType.Exlamation, hasNews);
        badges.ToggleNotificationType(UINotificationType.New, false);
    }

    /// <summary>
    /// Gifts count only when there is a friend to send them to; a pending request counts by itself.
    /// </summary>
    private bool HasNewsOfFriends() => m_social is not null
        && (m_social.PendingFriendRequests.Count > 0 || (m_social.FriendIDs.Count > 0 && Has(CurrencyType.SocialGift)));

    /// <summary>
    /// Either a plant is ripe, or a slot is empty and there is a seed for it. Only seed types 1 to
    /// 3 are looked at, so a player holding just SeedType4 gets no badge from this.
    /// </summary>
    private bool HasWorkInGarden() => Garden.Exists
        && (Garden.Instance.HasPlantToHarvest()
            || (Garden.Instance.HasEmptySlot()
                && (Has(CurrencyType.SeedType1) || Has(CurrencyType.SeedType2) || Has(CurrencyType.SeedType3))));

    private bool Has(CurrencyType type) => m_wallet!.GetCurrency(type).Value > 0;

    private bool[] FindEquippableItems()
    {
        if (!m_haveEquippableItemsDirty)
            return m_haveEquippableItems;
        m_haveEquippableItemsDirty = false;
        Array.Clear(m_haveEquippableItems);
        // A single item with a copy to spare marks its whole kind: 3 owned and 2 worn gives true,
        // and |= keeps later items of that kind from undoing it.
        foreach (var item in PlayerInventoryManager.Instance?.OwnedItems ?? [])
            m_haveEquippableItems[(int)item.Type] |= item.EquippedCount < item.Count;
        return m_haveEquippableItems;
    }
}
