/*
 * Collects the ways for one currency by testing each source in turn, so the order of the tests is
 * the order of the rows: free ones first, then the shop, then events. Each way carries an action
 * that runs later, when its button is pressed. Those actions lead to the gacha screen, to the shop
 * at that currency, or to a tab of the events overview.
 */
using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Knows where the player can get more of a currency now. What is closed is left out.</summary>
internal static class NeedMoreWays
{
    private static StoreManager Store => StoreManager.Instance!;

    private static bool IsShopOpen => FeatureUnlockManager.IsFeatureUnlocked(FeatureID.BottomStore) && StoreScreen.Instance is not null;

    public static List<NeedMoreWay> To(CurrencyType type)
    {
        var ways = new List<NeedMoreWay>();
        // IsShopOpen comes first in the condition, so the store isn't asked about its free draw
        // while the shop is closed.
        if (type == CurrencyType.Premium && IsShopOpen && Store.GachaManager.IsFreeGacha())
            ways.Add(new("MoreCurrencyFree", "capsule_gold", IsFree: true, static () => SceneStateManager.Instance!.Load(SceneName.GachaOdds)));
        if (type == CurrencyType.Soft && IsShopOpen && Store.StoreBoostsManager.IsFreeConversion())
            ways.Add(new("MoreCurrencyFreeConversion", $"currency_{Wallet.CheckSoftModeType(type)}", IsFree: true, GoToShop));
        if (IsShopOpen && IsSold(type))
            ways.Add(new("MoreCurrencyStore", "tab_icon_store", IsFree: false, GoToShop));
        // The pattern takes in all three currencies before && applies, so HasParty is required for
        // each of them, not just for DailySpinTicket.
        if (type is CurrencyType.Premium or CurrencyType.AdTicket or CurrencyType.DailySpinTicket && HasParty)
            ways.Add(new("MoreCurrencyEvents", "icon_event", IsFree: false, static () => GoToEvents(LimitedTimeEventsOverviewPopup.PartyTab)));
        if (type == CurrencyType.Prestige && ModeManager.Current == ModeType.MainMode && FeatureUnlockManager.IsFeatureUnlocked(FeatureID.DailyDonuts))
            ways.Add(new("MoreCurrencyDerby", "icon_donut", IsFree: false, static () => GoToEvents(LimitedTimeEventsOverviewPopup.DonutsTab)));
        return ways;

        // Relies on StoreScreen.Instance, which is why the ways that use it are added only if
        // IsShopOpen holds.
        void GoToShop() => StoreScreen.Instance!.StorePopup.GoTo(type);
    }

    private static bool HasParty => LimitedTimeEventsManager.Instance?.CurrentEvent is not null
        && FeatureUnlockManager.IsFeatureUnlocked(FeatureID.SpecialEvents)
        && SceneTable.Tabs.Contains(BottomBarButtonType.EventsTab);

    /// <summary>
    /// A currency not listed here gets no shop row, so a newly sold one has to be added.
    /// </summary>
    private static bool IsSold(CurrencyType type) => type switch
    {
        CurrencyType.Soft or CurrencyType.Premium => true,
        CurrencyType.LevelCapCurrency => ModeManager.Current == ModeType.MainMode,
        CurrencyType.AdTicket => TicketSection.AreSold,
        CurrencyType.SeedType1 or CurrencyType.SeedType2 or CurrencyType.SeedType3 =>
            FeatureUnlockManager.IsFeatureUnlocked(FeatureID.SocialGarden),
        _ => false
    };

    /// <summary>At a party the events tab opens another screen, and <c>overview</c> is null.</summary>
    private static void GoToEvents(int tab)
    {
        const BottomBarButtonType Events = BottomBarButtonType.EventsTab;
        var overview = LimitedTimeEventsOverviewPopup.Instance;
        // Pressed again, the tab would close what it has opened.
        if (SceneStateManager.Instance!.CurrentlyOpenBottomMenu() == Events)
        {
            // The events tab is already open, so only the tab inside the overview changes.
            overview?.OpenTab(tab);
            return;
        }

        // Set before the button is pressed, so that the overview finds the wanted tab when it
        // opens.
        overview?.SetDefaultTabOverride(tab);
        App.UIEventManager.BottomBarButtonForcePressed(Events);
    }
}
