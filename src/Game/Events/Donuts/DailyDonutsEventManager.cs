namespace CrumbClub.Game.Events;

/// <summary>The donut run of the day. Nobody bakes any yet.</summary>
public sealed class DailyDonutsEventManager
{
    public DailyDonutEvent? CurrentDailyDonutEvent { get; internal set; }

    /// <summary>Time extensions bought so far, over all days.</summary>
    public int CurrentExtentionCount { get; private set; }

    public bool IsCurrentlyInTheEvent { get; private set; }

    public void Initialize(DateTime now)
    {
    }

    public void AddEvents()
    {
    }

    public void RemoveEvents()
    {
    }

    /// <summary>Lets game seconds pass.</summary>
    public void UpdateEvents(DateTime now, double timeStep)
    {
    }

    public void ExitCurrentEvent()
    {
        IsCurrentlyInTheEvent = false;
        CurrentDailyDonutEvent?.ExitEvent();
    }
}
