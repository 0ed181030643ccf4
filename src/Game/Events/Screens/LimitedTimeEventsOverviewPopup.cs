using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>The three pages of the events. It opens on the one with the most to do.</summary>
public sealed class LimitedTimeEventsOverviewPopup() : TabPopup(BottomBarButtonType.EventsTab)
{
    public const int DailyTab = 0;
    public const int DonutsTab = 1;
    public const int PartyTab = 2;

    private int m_overrideDefaultTab = -1;

    /// <summary>The one of the running game; none while the player is at a party.</summary>
    public static LimitedTimeEventsOverviewPopup? Instance => ScreenInstance<LimitedTimeEventsOverviewPopup>.Current;

    public UberTabHandler TabHandler { get; set; } = null!;

    /// <summary>The part that slides up when the popup opens.</summary>
    public SceneObject Sheet { get; set; } = null!;

    public List<EventsTab> Tabs { get; } = [];

    /// <summary>Shown while no tab is open to the player; none in a game that began later.</summary>
    public SceneObject? ComingPage { get; set; }

    private static LimitedTimeEventsManager Events => LimitedTimeEventsManager.Instance!;

    public void Populate(LimitedTimeEvent? currentEvent, List<LimitedTimeEvent> nextEvents, DateTime now)
    {
        if (GetPopupParent().GetInChildren<LimitedTimeEventInfoUI>(includeInactive: true) is { } party)
            party.PopulateCurrentEvent(currentEvent, nextEvents, now);
        var tab = GetDefaultTab();
        m_overrideDefaultTab = -1;
        TabHandler.SetDefaultTab(tab);
        ComingPage?.SetActive(tab < 0);
        if (IsOpen() && !Tabs.Exists(static entry => entry.Tab.IsOpen()))
            OpenTab(tab);
    }

    /// <summary>Selects the tab that the popup opens with next time.</summary>
    public void SetDefaultTabOverride(int tab) => m_overrideDefaultTab = tab;

    public void OpenTab(int tabIndex)
    {
        if (IsOpenToPlayer(tabIndex))
            TabHandler.OnTabPressed(Tabs[tabIndex].Tab);
    }

    /// <summary>A tab that is still locked never opens; the first open one from the right takes its place. -1 if there is none.</summary>
    internal int GetDefaultTab()
    {
        var wanted = FindMostToDo();
        return IsOpenToPlayer(wanted) ? wanted : Tabs.FindLastIndex(static tab => tab.IsOpenToPlayer);
    }

    private bool IsOpenToPlayer(int tab) => tab >= 0 && tab < Tabs.Count && Tabs[tab].IsOpenToPlayer;

    protected override void OnWake() => ScreenInstance<LimitedTimeEventsOverviewPopup>.Set(this);

    protected override void OnScreenOpened() => TabSheet.SlideUp(Sheet, Easing.OutBack);

    internal int FindMostToDo()
    {
        if (m_overrideDefaultTab >= 0)
            return m_overrideDefaultTab;
        if (!FeatureUnlockManager.IsFeatureUnlocked(FeatureID.DailyDonuts) || Events.CurrentDailyEvent?.MissionsReadyToClaim.Count > 0)
            return DailyTab;
        if (Events.CurrentDailyDonutEvent?.AttemptsRemaining > 0)
            return DonutsTab;
        if (ProfileManager.Instance!.Wallet.GetCurrency(CurrencyType.DailySpinTicket).Value > 0)
            return DailyTab;
        var hasParties = FeatureUnlockManager.IsFeatureUnlocked(FeatureID.SpecialEvents);
        if (hasParties && Events.CurrentEvent is not null)
            return PartyTab;
        if (Events.CurrentDailyEvent?.MissionsUncompleted.Count > 0)
            return DailyTab;
        if (Events.CurrentDailyDonutEvent?.UsedMaxNumberOfPurchasedAttempts == true)
            return hasParties ? PartyTab : DailyTab;
        return DonutsTab;
    }
}
