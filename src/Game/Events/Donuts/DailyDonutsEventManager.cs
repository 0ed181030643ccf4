using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Renews the donut runs each day and ends a run when its time is up.</summary>
public sealed class DailyDonutsEventManager
{
    private const string c_eventID = "daily_donuts";

    private readonly DayBook<DailyDonutEventSaveData> m_pastDays = new("days:donuts");
    private bool m_isListening;

    public DailyDonutEvent? CurrentDailyDonutEvent { get; internal set; }

    /// <summary>Time extensions bought so far, over all days.</summary>
    public int CurrentExtentionCount { get; private set; }

    public bool IsCurrentlyInTheEvent => CurrentDailyDonutEvent is { } today
        && ModeManager.Instance is { } modes
        && (modes.CurrentModeType == ModeType.DailyDonut || !today.AttemptFinished);

    private static bool IsOnTheWay => ModeManager.Instance is { IsChangingModes: true };

    /// <summary>Takes up today where the save left off.</summary>
    public void Initialize(DateTime now)
    {
        if (CurrentDailyDonutEvent is not null)
            return;
        CurrentExtentionCount = Math.Max(0, ProfileManager.Instance?.PlayerProfile.ClickerProfileEvents.ExtensionCount ?? 0);
        BeginDay(now);
    }

    public void AddEvents()
    {
        RemoveEvents();
        App.GameEventManager.OnDailyDonutEventForceGameEnded += ForceEnd;
        m_isListening = true;
    }

    public void RemoveEvents()
    {
        if (m_isListening)
            App.GameEventManager.OnDailyDonutEventForceGameEnded -= ForceEnd;
        m_isListening = false;
    }

    /// <summary>Advances the timer of a run. The next day begins only after a run that lasts over midnight.</summary>
    public void UpdateEvents(DateTime now, double timeStep)
    {
        if (CurrentDailyDonutEvent is not { } today)
            return;
        if (IsCurrentlyInTheEvent)
        {
            LetRunGoOn(today, timeStep);
        }
        else if (!today.IsActive(now) && !IsOnTheWay)
        {
            today.EndEvent();
            BeginDay(now);
        }
    }

    public void ExtendDuration() => CurrentExtentionCount++;

    /// <summary>Makes all runs to come longer; false when the player can't pay.</summary>
    public bool TryBuyExtention()
    {
        var profile = ProfileManager.Instance!;
        using (profile.HoldSaves())
        {
            if (DailyDonutEvent.ExtentionCost is not { } cost || !profile.Wallet.SpendCurrency(cost, save: true, updateUI: true))
                return false;
            ExtendDuration();
            return true;
        }
    }

    public void FinishEventAttempt()
    {
        if (CurrentDailyDonutEvent is not { AttemptFinished: false } today)
            return;
        App.GameStateManager.PauseGame(true, PauseReason.Results);
        today.EndAttempt();
        ProfileManager.SaveProfile(instant: true);
        App.GameEventManager.DailyDonutEventGameTimeEnded(today);
    }

    /// <summary>Pays the run that is over.</summary>
    public void ExitCurrentEvent()
    {
        // Minimising the game calls this, too. A run whose mode is still loading must survive that.
        var isAboutToRun = IsOnTheWay
            && ModeManager.Current == ModeType.DailyDonut
            && CurrentDailyDonutEvent is { AttemptFinished: false };
        if (!isAboutToRun)
            CurrentDailyDonutEvent?.ExitEvent();
    }

    private void ForceEnd()
    {
        if (!IsOnTheWay)
            FinishEventAttempt();
    }

    private void LetRunGoOn(DailyDonutEvent today, double timeStep)
    {
        if (App.GameStateManager.IsPaused)
            return;
        today.UpdateGameTimer(timeStep);
        App.GameEventManager.DailyDonutEventGameTimeUpdated(today);
        if (today.GameTimerEnded)
            FinishEventAttempt();
    }

    private void BeginDay(DateTime now)
    {
        var schedule = DaySchedule.Of(c_eventID, now);
        var ended = CurrentDailyDonutEvent?.ToSave()
            ?? ProfileManager.Instance?.PlayerProfile.ClickerProfileEvents.DailyDonutEventSaveData;
        CurrentDailyDonutEvent = new DailyDonutEvent(
            schedule,
            App.DefinitionManager.GetLimitedTimeEventDefinitionDatabase().GetDefinitionByID(c_eventID),
            m_pastDays.Turn(ended, schedule));
        CurrentDailyDonutEvent.StartEvent();
    }
}
