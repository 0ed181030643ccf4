using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Tells when special prizes come into the box, and when they go.</summary>
public sealed class LimitedTimeEventsGachaManager(LimitedTimeEventScheduler scheduler)
{
    private readonly GachaEventDefinition m_sharedDefinition = new();

    public LimitedTimeEventGachaEvent? CurrentEvent { get; private set; }

    public void UpdateEvents(DateTime now)
    {
        if (CurrentEvent is null)
            GetCurrentEvent(now);
        else if (!CurrentEvent.IsActive(now))
            EndCurrentEvent();
    }

    public void GetCurrentEvent(DateTime now)
    {
        if (CurrentEvent is not null || scheduler.TryGetGachaEventByTime(now) is not { } schedule)
            return;
        CurrentEvent = new LimitedTimeEventGachaEvent(schedule, m_sharedDefinition);
        App.GameEventManager.CurrentGachaEventStarted(CurrentEvent);
    }

    private void EndCurrentEvent()
    {
        var ended = CurrentEvent!;
        ended.EndEvent();
        App.GameEventManager.CurrentGachaEventEnded(ended);
        CurrentEvent = null;
    }
}
