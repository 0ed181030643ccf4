namespace CrumbClub.Game.Events;

/// <summary>Holds the flash event. Nothing sets one off yet.</summary>
public sealed class LimitedTimeEventFlashEventManager
{
    public LimitedTimeEventFlashEvent? CurrentLimitedTimeEventFlashEvent { get; private set; }

    /// <summary>Goes on with one that ran when the game was closed.</summary>
    public void CheckSavedFlashEvents()
    {
    }

    public void UpdateEvents(DateTime now)
    {
    }

    public void RemoveEvents()
    {
    }
}
