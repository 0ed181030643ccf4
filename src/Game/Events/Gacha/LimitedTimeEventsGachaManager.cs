using System.Text.Json;
using CrumbClub.Core;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Tells when special prizes come into the box, and when they go.</summary>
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
            // What the club sends must not stop the clock of all other events.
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
        // Listeners read the current event from here.
        CurrentEvent = null;
        App.GameEventManager.CurrentGachaEventEnded(ended);
    }
}
