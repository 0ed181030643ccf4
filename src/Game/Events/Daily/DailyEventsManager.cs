using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Events;

/// <summary>Begins a new day of missions at midnight UTC.</summary>
public sealed class DailyEventsManager
{
    /// <summary>By day of the week.</summary>
    private static readonly string[] s_eventIDs =
    [
        "daily_event_sunday", "daily_event_monday", "daily_event_tuesday", "daily_event_wednesday", "daily_event_thursday",
        "daily_event_friday", "daily_event_saturday",
    ];

    private readonly DayBook<DailyEventSaveData> m_pastDays = new("days:missions");

    public DailyEvent? CurrentDailyEvent { get; internal set; }

    /// <summary>The day that sold the last spin of the wheel.</summary>
    public DailyEvent? SpinningEvent { get; internal set; }

    /// <summary>Takes up today where the save left off.</summary>
    public void Initialize(DateTime now)
    {
        if (CurrentDailyEvent is null)
            BeginDay(now);
    }

    public void UpdateEvents(DateTime now)
    {
        // A lesson that runs over midnight, perhaps because the computer slept, still refers to this day's missions.
        if (CurrentDailyEvent is not { } today || today.IsActive(now) || TutorialManager.IsInSequence)
            return;
        today.EndEvent();
        BeginDay(now);
    }

    private void BeginDay(DateTime now)
    {
        var schedule = DaySchedule.Of(s_eventIDs[(int)now.DayOfWeek], now);
        var ended = CurrentDailyEvent?.ToSave() ?? ProfileManager.Instance?.PlayerProfile.ClickerProfileEvents.DailyEventSaveData;
        CurrentDailyEvent = new DailyEvent(
            schedule,
            App.DefinitionManager.GetLimitedTimeEventDefinitionDatabase().GetDefinitionByID(schedule.ID),
            m_pastDays.Turn(ended, schedule));
        CurrentDailyEvent.StartEvent();
    }
}
