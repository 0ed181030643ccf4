/*
 * Connects the events popup to the bottom bar and the game's event bus. Opening and larger changes
 * go through Populate, which refreshes the badges and then hands the party, the next events and
 * the time to the popup. Smaller changes, such as a claimed mission or a used donut attempt, only
 * refresh the badges. The popup and its three tabs must exist before Initialize runs, since the
 * refresh indexes them.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>What the tab of the events opens: the day, the donuts and the party.</summary>
public sealed class LimitedTimeEventsScreen : ScreenBase
{
    private const BottomBarButtonType c_tab = BottomBarButtonType.EventsTab;

    public LimitedTimeEventsOverviewPopup LimitedTimeEventsOverviewPopup { get; set; } = null!;

    private static LimitedTimeEventsManager Events => LimitedTimeEventsManager.Instance!;

    public override void Initialize()
    {
        base.Initialize();
        LimitedTimeEventsOverviewPopup.GetPopupParent().SetActive(false);
        RefreshUINotifications();
    }

    /// <summary>
    /// Populates before opening, so that the default tab is already chosen when the popup appears.
    /// Only this path asks the manager to refresh when there is no current event; the handlers
    /// below take what is there.
    /// </summary>
    public void OpenLimitedTimeEvents()
    {
        SceneStateManager.Instance!.ToggleBottomMenu(true, c_tab);
        Populate(Events.GetCurrentEventAndRefreshIfNone());
        LimitedTimeEventsOverviewPopup.OpenScreen();
    }

    /// <summary>
    /// Each subscription here needs its counterpart in RemoveEvents, or the handler would keep
    /// running after removal. The refresh at the end catches up on changes that happened while
    /// nothing was subscribed.
    /// </summary>
    protected override void AddEvents()
    {
        App.UIEventManager.OnBottomBarButtonPressed += OnBottomBarButtonPressed;
        var bus = App.GameEventManager;
        bus.OnModeChangeLoadFinished += OnModeChangeLoadFinished;
        bus.OnMissionCompleted += OnMissionChanged;
        bus.OnMissionClaimed += OnMissionChanged;
        bus.OnDailyDonutAttemptConsumed += OnDailyDonutAttemptConsumed;
        bus.OnFeatureLockUpdated += OnFeatureLockUpdated;
        bus.OnLimitedTimeEventStarted += OnLimitedTimeEventStarted;
        bus.OnCurrentLimitedTimeEventEnded += OnCurrentLimitedTimeEventEnded;
        RefreshUINotifications();
    }

    protected override void RemoveEvents()
    {
        App.UIEventManager.OnBottomBarButtonPressed -= OnBottomBarButtonPressed;
        var bus = App.GameEventManager;
        bus.OnModeChangeLoadFinished -= OnModeChangeLoadFinished;
        bus.OnMissionCompleted -= OnMissionChanged;
        bus.OnMissionClaimed -= OnMissionChanged;
        bus.OnDailyDonutAttemptConsumed -= OnDailyDonutAttemptConsumed;
        bus.OnFeatureLockUpdated -= OnFeatureLockUpdated;
        bus.OnLimitedTimeEventStarted -= OnLimitedTimeEventStarted;
        bus.OnCurrentLimitedTimeEventEnded -= OnCurrentLimitedTimeEventEnded;
    }

    private void RefreshUINotifications()
    {
        var tabs = LimitedTimeEventsOverviewPopup.Tabs;
        tabs.ForEach(static tab => tab.Refresh());
        // The tabs are refreshed before this return, so their own state is updated even while the
        // feature is locked; only the badges below depend on it.
        if (!FeatureUnlockManager.IsFeatureUnlocked(FeatureID.LimitedTimeEvents))
            return;
        if (Events.CurrentDailyEvent is { } day)
        {
            var badges = tabs[LimitedTimeEventsOverviewPopup.DailyTab].Badges;
            badges.SetNotificationValue(UINotificationType.Number, $"{day.MissionsReadyToClaim.Count}");
            // With 3 missions to claim the badge reads 3; with 0 the text is still written but the
            // badge is hidden.
            badges.ToggleNotificationType(UINotificationType.Number, day.MissionsReadyToClaim.Count > 0);
        }

        if (Events.CurrentDailyDonutEvent is { } donuts)
        {
            tabs[LimitedTimeEventsOverviewPopup.DonutsTab].Badges.ToggleNotificationType(
                UINotificationType.Exlamation, donuts.AttemptsRemaining > 0);
        }

        // New shows only while a party runs that isn't the last saved one.
        tabs[LimitedTimeEventsOverviewPopup.PartyTab].Badges.ToggleNotificationType(
            UINotificationType.New, Events.CurrentEvent is not null && !Events.LastSavedEventIsCurrentEvent());
    }

    private void Populate(LimitedTimeEvent? party)
    {
        RefreshUINotifications();
        LimitedTimeEventsOverviewPopup.Populate(party, Events.NextEvents, Stage.Clock.UtcNow);
    }

    /// <summary>
    /// While the popup is open, a press on any button closes it, its own included, so the events
    /// button works as a toggle. While it is closed, only its own button does anything.
    /// </summary>
    private void OnBottomBarButtonPressed(BottomBarButtonType type)
    {
        var isOpen = LimitedTimeEventsOverviewPopup.IsOpen();
        if (type == c_tab && !isOpen)
        {
            OpenLimitedTimeEvents();
        }
        else if (isOpen)
        {
            SceneStateManager.Instance!.LeaveBottomMenu(c_tab);
            LimitedTimeEventsOverviewPopup.CloseScreen();
        }
    }

    private void OnLimitedTimeEventStarted(LimitedTimeEvent? lte)
    {
        RefreshUINotifications();
        // A start that isn't the current event changes nothing on the open page, so it only gets
        // the badge refresh.
        if (LimitedTimeEventsOverviewPopup.IsOpen() && ReferenceEquals(lte, Events.CurrentEvent))
            Populate(lte);
    }

    private void OnCurrentLimitedTimeEventEnded(LimitedTimeEvent? lte)
    {
        // Null is passed instead of the manager's current event, so the page turns to its state
        // without a party whatever the manager still holds. A closed popup is populated when it
        // next opens.
        if (LimitedTimeEventsOverviewPopup.IsOpen())
            Populate(null);
    }

    private void OnModeChangeLoadFinished(ModeType mode, ModeType previous) => RefreshUINotifications();

    private void OnMissionChanged(Mission mission) => RefreshUINotifications();

    private void OnDailyDonutAttemptConsumed(DailyDonutEvent run) => RefreshUINotifications();

    private void OnFeatureLockUpdated(FeatureID feature, FeatureState state)
    {
        // A changed lock can alter which tab may open, so an open popup is populated anew and
        // picks a tab if none is open.
        if (LimitedTimeEventsOverviewPopup.IsOpen())
            Populate(Events.CurrentEvent);
        else
            RefreshUINotifications();
    }
}
