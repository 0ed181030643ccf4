namespace CrumbClub.Game.Events;

/// <summary>Begins a new day at midnight. No day has anything to do yet.</summary>
public sealed class DailyEventsManager
{
    public DailyEvent? CurrentDailyEvent { get; internal set; }

    public void Initialize(DateTime now)
    {
    }

    public void UpdateEvents(DateTime now)
    {
    }
}
