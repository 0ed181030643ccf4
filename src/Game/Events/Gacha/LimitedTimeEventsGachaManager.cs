using System.Text.Json;
using CrumbClub.Core;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Starts and ends the events that put special prizes into the bowls.</summary>
public sealed class LimitedTimeEventsGachaManager(LimitedTimeEventScheduler scheduler)
{
    private readonly GachaEventDefinition m_sharedDefinition = new();
    private string? m_unreadable;

    public LimitedTimeEventGachaEvent? CurrentEvent { get; private set; }

    public void UpdateEvents(DateTime now)
    {
        if (CurrentEvent is null)
            GetCurrentEvent(now);
        else if (!CurrentEvent.IsActive(now) && !IsProlonged(now))
            EndCurrentEvent();
    }

    public void GetCurrentEvent(DateTime now)
    {
        if (CurrentEvent is not null || scheduler.TryGetGachaEventByTime(now) is not { } schedule
            || schedule.EventDataRaw == m_unreadable)
            return;
        try
        {
            CurrentEvent = new LimitedTimeEventGachaEvent(schedule, m_sharedDefinition);
        }
        catch (JsonException fault)
        {
            // An exception would stop the updates of all other events, so log it and skip this schedule from now on.
            m_unreadable = schedule.EventDataRaw;
            Log.Warning(LogID.GAME_CORE, "The prizes of {0} can't be read: {1}", schedule.ID, fault.Message);
            return;
        }

        App.GameEventManager.CurrentGachaEventStarted(CurrentEvent);
    }

    private bool IsProlonged(DateTime now) =>
        scheduler.TryGetGachaEventByTime(now) is { } schedule && CurrentEvent!.GoesOnBy(schedule);

    private void EndCurrentEvent()
    {
        var ended = CurrentEvent!;
        ended.EndEvent();
        // Before the event is raised, since its listeners read `CurrentEvent`.
        CurrentEvent = null;
        App.GameEventManager.CurrentGachaEventEnded(ended);
    }
}
