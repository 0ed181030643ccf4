using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Events;

/// <summary>Starts coin showers: one when the feature is unlocked, and one for each piece of clothing won at a party.</summary>
public sealed class LimitedTimeEventFlashEventManager
{
    private const double c_flashEventDurationDefault = 600;
    private const double c_baseDuration = c_flashEventDurationDefault / TimeSpan.SecondsPerHour;
    private const string c_softCurrencyFlashEventID = "flash_event_soft";

    private readonly GameEventManager m_bus = App.GameEventManager;
    private LimitedTimeEventFlashEventsScreen? m_eventScreen;
    private bool m_isScreenDue;

    public LimitedTimeEventFlashEventManager()
    {
        m_bus.OnTrophyGained += OnTrophyGained;
        m_bus.OnFeatureLockUpdated += OnFeatureUnlocked;
    }

    public LimitedTimeEventFlashEvent? CurrentLimitedTimeEventFlashEvent { get; private set; }

    private static ClickerProfileEvents Record => ProfileManager.Instance!.PlayerProfile.ClickerProfileEvents;

    private static DateTime Now => Stage.Current.Clock.UtcNow;

    /// <summary>The shower starts when a trophy is won, so its popup waits until the trophy has been celebrated.</summary>
    private static bool IsCelebrating => TutorialManager.IsInSequence
        || WorldProgressionManager.Instance is { IsVersingBoss: true } or { IsInPostBossSequence: true };

    public void RemoveEvents()
    {
        m_bus.OnTrophyGained -= OnTrophyGained;
        m_bus.OnFeatureLockUpdated -= OnFeatureUnlocked;
    }

    /// <summary>Resumes a shower that ran when the game was closed.</summary>
    public void CheckSavedFlashEvents()
    {
        if (Record.FlashEventIsActive)
            StartFlashEvent(loadScreen: false);
    }

    /// <summary>Starts a shower, or extends the one that runs.</summary>
    public void StartFlashEvent(bool loadScreen)
    {
        if (CurrentLimitedTimeEventFlashEvent is { } running)
        {
            running.FreeExtendEvent();
            Record.PopulateFlashEventData(running);
            return;
        }

        var (start, id, extendedCount) = Record.FlashEventIsActive
            ? (Record.FlashEventStartTime, Record.FlashEventID, Record.FlashEventExtendedCount)
            : (Now, c_softCurrencyFlashEventID, 0);
        var definition = App.DefinitionManager.GetLimitedTimeEventDefinitionDatabase().GetDefinitionByID(id);
        CurrentLimitedTimeEventFlashEvent = CreateEvent(start, definition, extendedCount);
        CurrentLimitedTimeEventFlashEvent.StartEvent();
        Record.PopulateFlashEventData(CurrentLimitedTimeEventFlashEvent);
        m_isScreenDue = loadScreen && m_eventScreen is null;
    }

    public static LimitedTimeEventFlashEvent CreateEvent(DateTime start, LimitedTimeEventDefinition? definition, int extendedCount)
    {
        var schedule = new LimitedTimeEventSheduleDefinition(
            "flashEvent", definition?.ID ?? "", UtilTime.ConvertDateTimeToString(start), UtilTime.ConvertToEpochSeconds(start),
            c_flashEventDurationDefault * (extendedCount + 1) / TimeSpan.SecondsPerHour);
        return new LimitedTimeEventFlashEvent(schedule, definition, extendedCount, c_baseDuration);
    }

    /// <summary>Buys more time for the shower that runs.</summary>
    public void ExtendCurrentEvent()
    {
        if (CurrentLimitedTimeEventFlashEvent is not { } running)
            return;
        ProfileManager.Instance!.Change(() =>
        {
            if (running.ExtendEvent())
                Record.PopulateFlashEventData(running);
        });
    }

    public void UpdateEvents(DateTime now)
    {
        if (CurrentLimitedTimeEventFlashEvent is not { } running)
            return;
        if (now < running.StartDate)
            running.BeginAnew(now);
        if (running.IsActive(now))
        {
            if (m_isScreenDue && !IsCelebrating)
                OpenScreen();
            return;
        }

        m_isScreenDue = false;
        running.EndEvent();
        CurrentLimitedTimeEventFlashEvent = null;
        Record.PopulateFlashEventData(null);
    }

    /// <summary>Seconds until it ends.</summary>
    public double GetTimeRemaining() => CurrentLimitedTimeEventFlashEvent?.GetTimeRemaining(Now).TotalSeconds ?? 0;

    /// <summary>Notes the screen that is open, or that there is none.</summary>
    public void RegisterScreen(LimitedTimeEventFlashEventsScreen? screen) => m_eventScreen = screen;

    private void OpenScreen()
    {
        m_isScreenDue = false;
        SceneStateManager.Instance?.Load(SceneName.LimitedTimeEventFlashEvent);
    }

    private void OnTrophyGained()
    {
        if (ModeManager.Current == ModeType.EventMode
            && LimitedTimeEventsManager.Instance?.CurrentEvent?.IsAnOutfitRewardThreshold(
                WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression) == true)
            StartFlashEvent(loadScreen: true);
    }

    private void OnFeatureUnlocked(FeatureID feature, FeatureState state)
    {
        if (feature == FeatureID.CoinFlashEvent && state == FeatureState.Unlocked)
            StartFlashEvent(loadScreen: true);
    }
}
