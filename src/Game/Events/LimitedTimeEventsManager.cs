using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Runs the events.</summary>
public sealed class LimitedTimeEventsManager : SingletonInstance<LimitedTimeEventsManager>
{
    public LimitedTimeEventStickerManager StickerManager { get; } = new();

    public DailyDonutsEventManager DailyDonutsEventManager { get; } = new();

    /// <summary>The flash event that runs now, or none.</summary>
    public LimitedTimeEventFlashEvent? FlashEvent { get; private set; }

    /// <summary>The special event that runs now, or none.</summary>
    public LimitedTimeEvent? CurrentEvent { get; internal set; }

    /// <summary>Special events to come, the next one first.</summary>
    public List<LimitedTimeEvent> NextEvents { get; } = [];

    /// <summary>The missions of the day, or none.</summary>
    public DailyEvent? CurrentDailyEvent { get; internal set; }

    /// <summary>Whether the event that was played last still runs.</summary>
    public bool LastSavedEventIsCurrentEvent() => CurrentEvent is { } happening
        && ProfileManager.Instance?.PlayerProfile.ClickerProfileEvents.CurrentEventID == happening.ID;

    public void ExitCurrentEvent() => CurrentEvent?.ExitEvent();

    /// <summary>Shows what an ended event has brought, and ends when the player has seen it.</summary>
    public IEnumerator ResultsSequence()
    {
        yield break;
    }

    public Task Initialize() => Task.CompletedTask;

    protected override void OnWake() =>
        StickerManager.Load(ProfileManager.Instance!.PlayerProfile.ClickerProfileEventStickers.Stickers);
}
