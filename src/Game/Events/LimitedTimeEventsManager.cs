/*
 * Drives timed events from start to end. `OnWake` creates the helper managers with updates off,
 * then `Initialize` resumes saved events, waits for the schedule and turns updates on. From then
 * on `OnUpdate` gathers frame time and calls `Tick` about every half second. `Tick` ends a party
 * whose time is up, switches to one from `NextEvents` that has begun, and hands the time on to the
 * daily, donut, flash and gacha managers. Features that are still locked at the start are set
 * going by `OnFeatureLockUpdated`.
 */
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Runs all timed events: parties, daily missions, donut runs, coin showers and special prizes in the bowls.</summary>
public sealed partial class LimitedTimeEventsManager : SingletonInstance<LimitedTimeEventsManager>
{
    /// <summary>
    /// The time that must add up before `Tick` runs. With frames of 0.2 the sum goes 0.2, 0.4, 0.6,
    /// so the third frame ticks with a step of 0.6.
    /// </summary>
    private const double c_tick = 0.5;
    private const int c_nextEventsCount = 8;

    /// <summary>
    /// Starts full, so the first update ticks at once instead of waiting for half a second to add
    /// up.
    /// </summary>
    private double m_updateTicker = c_tick;

    public DailyEventsManager DailyEventsManager { get; } = new();

    public DailyDonutsEventManager DailyDonutsEventManager { get; } = new();

    public LimitedTimeEventScheduler LimitedTimeEventScheduler { get; } = new();

    public LimitedTimeEventFlashEventManager LimitedTimeEventFlashEventManager { get; } = new();

    /// <summary>
    /// Null until `OnWake`, because it takes the scheduler, which a property initialiser can't
    /// reach.
    /// </summary>
    public LimitedTimeEventsGachaManager LimitedTimeEventsGachaManager { get; private set; } = null!;

    public LimitedTimeEventStickerManager LimitedTimeEventStickerManager { get; private set; } = null!;

    public LimitedTimeEventBoostManager LimitedTimeEventBoostManager { get; private set; } = null!;

    /// <summary>The party that runs now, or none.</summary>
    public LimitedTimeEvent? CurrentEvent { get; private set; }

    /// <summary>The parties to come, the soonest first.</summary>
    public List<LimitedTimeEvent> NextEvents { get; } = [];

    public DailyEvent? CurrentDailyEvent => DailyEventsManager.CurrentDailyEvent;

    public DailyDonutEvent? CurrentDailyDonutEvent => DailyDonutsEventManager.CurrentDailyDonutEvent;

    /// <summary>Resumes the events in the save, asks the club for its schedule, then enables the updates.</summary>
    public async Task Initialize()
    {
        var now = Stage.Clock.UtcNow;
        LimitedTimeEventStickerManager.AddAllBuffs();
        LimitedTimeEventFlashEventManager.CheckSavedFlashEvents();
        // A feature that is still locked is passed over here, and `OnFeatureLockUpdated` starts it
        // on unlocking.
        if (FeatureUnlockManager.IsFeatureUnlocked(FeatureID.DailyEvents))
            DailyEventsManager.Initialize(now);
        if (FeatureUnlockManager.IsFeatureUnlocked(FeatureID.DailyDonuts))
            StartDonuts(now);
        // Either feature is reason enough to ask for the schedule. It is awaited, so updates stay
        // off until the call has finished.
        if (FeatureUnlockManager.IsFeatureUnlocked(FeatureID.SpecialEvents)
            || FeatureUnlockManager.IsFeatureUnlocked(FeatureID.BottomStore))
            await RefreshSpecialEvent(force: true, skipCoolDown: true, checkResult: true);
        // The manager may have been destroyed during the wait, and must not be enabled after that.
        if (IsDestroyed)
            return;
        LimitedTimeEventsGachaManager.GetCurrentEvent(now);
        Enabled = true;
    }

    /// <summary>Creates the party of a schedule; null if the game has no party with that id.</summary>
    public static LimitedTimeEvent? CreateEvent(LimitedTimeEventSheduleDefinition schedule) =>
        App.DefinitionManager.GetLimitedTimeEventDefinitionDatabase()
            .GetDefinitionByID(schedule.LimitedTimeEventDefinitionID) is { RewardsDefinitions.Count: > 0 } definition
            ? new LimitedTimeEvent(schedule, definition)
            : null;

    /// <summary>Switches to the party that is scheduled now, unless it is running already.</summary>
    public void GetCurrentEvent(DateTime now)
    {
        // The running party stays if nothing is scheduled, if it goes on under this schedule, or
        // if the new one can't be created. Creation comes last, so an event is built only when a
        // switch is due, and the old one is not ended without a replacement.
        if (LimitedTimeEventScheduler.TryGetEventByTime(now) is not { } schedule
            || CurrentEvent?.GoesOnBy(schedule) == true
            || CreateEvent(schedule) is not { } next)
            return;
        // Must come before the new party is set, since it ends whatever `CurrentEvent` holds and
        // then clears it.
        EndCurrentEvent(now);
        SetCurrentEvent(next);
    }

    /// <summary>
    /// Rebuilds the list from scratch. Schedules for which `CreateEvent` gives null drop out, so it
    /// can hold fewer parties than the scheduler returned.
    /// </summary>
    public void GetNextEvents(DateTime now)
    {
        var schedules = new List<LimitedTimeEventSheduleDefinition>();
        LimitedTimeEventScheduler.TryGetNextEventsByTime(now, c_nextEventsCount, schedules);
        NextEvents.Clear();
        NextEvents.AddRange(schedules.Select(CreateEvent).OfType<LimitedTimeEvent>());
    }

    /// <summary>
    /// Ends the party, returns the player to the main mode and shows the results. If the calendar was set back to before its
    /// start, the party is still to come and has none.
    /// </summary>
    public void EndCurrentEvent(DateTime now)
    {
        // Without a party there is nothing to end, so a repeated call does no harm.
        if (CurrentEvent is not { } ended)
            return;
        // The exact start already counts as over. For a start at 10:00, a clock at 09:59 gives
        // false and one at 10:00 gives true.
        var isOver = now >= ended.StartDate;
        HasEndedWhileInApp |= isOver;
        ended.EndEvent();
        // Before the event is raised, since its listeners read `CurrentEvent`.
        CurrentEvent = null;
        App.GameEventManager.CurrentLimitedTimeEventEnded(ended);
        // A party that is still to come keeps its boosts.
        if (isOver)
            LimitedTimeEventBoostManager.ResetBoosts();
        if (ModeManager.Current == ModeType.EventMode)
            ModeManager.Instance!.ChangeMode(ModeType.MainMode);
        ShowResultsAtHome();
        // Not awaited, so the tick that ended the party goes on without the answer.
        _ = RefreshSpecialEvent(force: false, skipCoolDown: true, checkResult: false);
    }

    /// <summary>The player leaves the party, which goes on.</summary>
    public void ExitCurrentEvent() => CurrentEvent?.ExitEvent();

    /// <summary>
    /// Neither ends the previous party nor starts the new one: `GetCurrentEvent` calls
    /// `EndCurrentEvent` first, and `Tick` calls `StartEvent` afterwards. Null only clears the
    /// party and leaves the boosts alone.
    /// </summary>
    internal void SetCurrentEvent(LimitedTimeEvent? happening)
    {
        CurrentEvent = happening;
        if (happening is not null)
            LimitedTimeEventBoostManager.SetUpBoosts(isNewEvent: !LastSavedEventIsCurrentEvent());
    }

    protected override void OnWake()
    {
        // Nothing ticks before everything is set up.
        Enabled = false;
        LimitedTimeEventsGachaManager = new LimitedTimeEventsGachaManager(LimitedTimeEventScheduler);
        LimitedTimeEventStickerManager = new LimitedTimeEventStickerManager();
        LimitedTimeEventBoostManager = new LimitedTimeEventBoostManager();
    }

    protected override void OnEnable()
    {
        App.GameEventManager.OnFeatureLockUpdated += OnFeatureLockUpdated;
        NetworkState.NetworkStateChanged += OnNetworkStateChanged;
        Stage.Notices.Focused += OnFocused;
        Stage.Notices.Paused += OnPaused;
    }

    /// <summary>
    /// Mirrors `OnEnable` line by line; a handler added there must be removed here, or it would
    /// still be called while the manager is off.
    /// </summary>
    protected override void OnDisable()
    {
        App.GameEventManager.OnFeatureLockUpdated -= OnFeatureLockUpdated;
        NetworkState.NetworkStateChanged -= OnNetworkStateChanged;
        Stage.Notices.Focused -= OnFocused;
        Stage.Notices.Paused -= OnPaused;
    }

    /// <summary>
    /// The helpers keep listening while the manager is merely disabled, and let go only here.
    /// </summary>
    protected override void OnDestroy()
    {
        DailyDonutsEventManager.RemoveEvents();
        LimitedTimeEventBoostManager.RemoveEvents();
        LimitedTimeEventStickerManager.RemoveEvents();
        LimitedTimeEventFlashEventManager.RemoveEvents();
    }

    protected override void OnUpdate()
    {
        // Runs each frame and on real time, unlike the tick below, which adds up
        // `Stage.Time.Delta`.
        CountDownToRefresh(Stage.Time.RealDelta);
        m_updateTicker += Stage.Time.Delta;
        if (m_updateTicker < c_tick)
            return;
        // Passes on all the time gathered, including what goes beyond half a second. That is why
        // the sum then returns to 0 and no remainder is kept.
        Tick(Stage.Clock.UtcNow, m_updateTicker);
        m_updateTicker = 0;
    }

    private void Tick(DateTime now, double timeStep)
    {
        // Without a party the comparison is null, not false, so this step is skipped.
        if (CurrentEvent?.IsActive(now) == false)
        {
            EndCurrentEvent(now);
            // Ending has cleared `CurrentEvent`, so this starts a party only if one was set in the
            // course of `EndCurrentEvent`.
            CurrentEvent?.StartEvent();
        }

        // The list still holds the party that has begun. Without rebuilding it, this branch would
        // run on each tick for as long as that party is active.
        if (HasNextBegun(now))
        {
            GetCurrentEvent(now);
            GetNextEvents(now);
            CurrentEvent?.StartEvent();
        }

        DailyEventsManager.UpdateEvents(now);
        DailyDonutsEventManager.UpdateEvents(now, timeStep);
        LimitedTimeEventFlashEventManager.UpdateEvents(now);
        LimitedTimeEventsGachaManager.UpdateEvents(now);
    }

    private bool HasNextBegun(DateTime now)
    {
        foreach (var next in NextEvents)
        {
            if (next.IsActive(now))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Shared by `Initialize` and the unlocking of the feature, so both set up the donuts before
    /// subscribing their events.
    /// </summary>
    private void StartDonuts(DateTime now)
    {
        DailyDonutsEventManager.Initialize(now);
        DailyDonutsEventManager.AddEvents();
    }

    /// <summary>
    /// Only unlocking matters. Unlike `Initialize`, the refresh here respects the cool-down and is
    /// not awaited.
    /// </summary>
    private void OnFeatureLockUpdated(FeatureID feature, FeatureState state)
    {
        if (state != FeatureState.Unlocked)
            return;
        if (feature == FeatureID.SpecialEvents)
            _ = RefreshSpecialEvent(force: true, skipCoolDown: false, checkResult: false);
        else if (feature == FeatureID.DailyDonuts)
            StartDonuts(Stage.Clock.UtcNow);
        else if (feature == FeatureID.DailyEvents)
            DailyEventsManager.Initialize(Stage.Clock.UtcNow);
    }
}
