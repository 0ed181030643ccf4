using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>The saved state of the current party, the one before, and the daily and flash events.</summary>
public sealed class ClickerProfileEvents
{
    private readonly SavedMoment m_flashEventStart = new();
    private readonly SavedMoment m_lastSave = new();

    public bool HasClaimedEventRewards { get; set; }

    public string? CurrentEventID { get; set; }

    public ClickerPlayerProfileProgression EventProgression { get; set; } = new();

    public bool HasClaimedPreviousEventRewards { get; set; }

    public string? PreviousEventID { get; set; }

    public ClickerPlayerProfileProgression PreviousEventProgression { get; set; } = new();

    public ClickerPlayerProfileGenerators EventClickerPlayerProfileGenerators { get; set; } = new();

    public ClickerPlayerProfileSkills ClickerPlayerProfileSkills { get; set; } = new();

    public double EventBoostLevelFPS { get; set; }

    public double EventBoostLevelCoins { get; set; }

    public bool FlashEventIsActive { get; set; }

    public string? FlashEventID { get; set; }

    public double FlashEventStartTimeSeconds
    {
        get => m_flashEventStart.Seconds;
        set => m_flashEventStart.Seconds = value;
    }

    public int FlashEventExtendedCount { get; set; }

    public double LastSaveTimeSeconds
    {
        get => m_lastSave.Seconds;
        set => m_lastSave.Seconds = value;
    }

    public DailyDonutEventSaveData? DailyDonutEventSaveData { get; set; }

    public DailyEventSaveData? DailyEventSaveData { get; set; }

    public int ExtensionCount { get; set; }

    public DateTime FlashEventStartTime
    {
        get => m_flashEventStart.Date;
        set => m_flashEventStart.Date = value;
    }

    /// <summary>The last save made at a party.</summary>
    public DateTime LastSaveDateTime
    {
        get => m_lastSave.Date;
        set => m_lastSave.Date = value;
    }

    /// <summary>Notes the time, except while the game boots and still needs the last one.</summary>
    public void PopulateSaveTime(LimitedTimeEvent? party)
    {
        if (!App.GameStateManager.ShouldSaveLastDateTime)
            return;
        // The time tells which of the parties with this id was saved, so it lies within that party, whatever the calendar says.
        var now = Stage.Current.Clock.UtcNow;
        if (now < party?.StartDate)
            LastSaveDateTime = party.StartDate;
        else
            LastSaveDateTime = now < party?.EndDate ? now : party?.EndDate.AddSeconds(-1) ?? now;
    }

    /// <summary>Copies the boosts and the daily events into the save. What hasn't been set up yet keeps its saved values.</summary>
    public void PopulateData(LimitedTimeEventsManager events)
    {
        if (events.CurrentDailyDonutEvent is { } donuts)
        {
            DailyDonutEventSaveData = donuts.ToSave();
            ExtensionCount = events.DailyDonutsEventManager.CurrentExtentionCount;
        }

        if (events.CurrentDailyEvent is { } day)
            DailyEventSaveData = day.ToSave();
        if (events.LimitedTimeEventBoostManager is { IsSetUp: true } boosts)
            (EventBoostLevelFPS, EventBoostLevelCoins) = (boosts.BoostFPS.Level, boosts.BoostCoins.Level);
    }

    /// <summary>Notes the flash event that runs, or that there is none.</summary>
    public void PopulateFlashEventData(LimitedTimeEventFlashEvent? running)
    {
        FlashEventIsActive = running?.IsActive(Stage.Current.Clock.UtcNow) == true;
        FlashEventID = FlashEventIsActive ? running!.ID : "";
        FlashEventExtendedCount = FlashEventIsActive ? running!.ExtendedCount : 0;
        if (FlashEventIsActive)
            FlashEventStartTime = running!.StartDate;
    }

    /// <summary>Files the current event as the previous one and starts the new one from nothing.</summary>
    public void SetEventToPrevious(string newEventID)
    {
        PreviousEventID = CurrentEventID;
        HasClaimedPreviousEventRewards = HasClaimedEventRewards;
        PreviousEventProgression.PopulateData(EventProgression);
        CurrentEventID = newEventID;
        EventProgression = new ClickerPlayerProfileProgression();
        EventClickerPlayerProfileGenerators = new ClickerPlayerProfileGenerators();
        ClickerPlayerProfileSkills = new ClickerPlayerProfileSkills();
    }
}
