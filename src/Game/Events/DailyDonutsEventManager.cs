namespace CrumbClub.Game.Events;

/// <summary>The donut run of the day.</summary>
public sealed class DailyDonutsEventManager
{
    public DailyDonutEvent? CurrentDailyDonutEvent { get; internal set; }

    public bool IsCurrentlyInTheEvent { get; private set; }

    public void ExitCurrentEvent()
    {
        IsCurrentlyInTheEvent = false;
        CurrentDailyDonutEvent?.ExitEvent();
    }
}
