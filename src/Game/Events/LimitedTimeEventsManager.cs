using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Runs the events.</summary>
public sealed class LimitedTimeEventsManager : SingletonInstance<LimitedTimeEventsManager>
{
    public LimitedTimeEventStickerManager StickerManager { get; } = new();

    /// <summary>The flash event that runs now, or none.</summary>
    public LimitedTimeEventFlashEvent? FlashEvent { get; private set; }

    /// <summary>The special event that runs now, or none.</summary>
    public LimitedTimeEvent? CurrentEvent { get; private set; }

    protected override void OnWake() =>
        StickerManager.Load(ProfileManager.Instance!.PlayerProfile.ClickerProfileEventStickers.Stickers);
}
