using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Shows the gift cat that has come by, and what it brings when it is pressed.</summary>
public sealed class GameplayGiftVisualsManager : ScreenBase
{
    private GameplayGift? m_currentGift;

    public GameplayGiftPopup GameplayGiftPopup { get; set; } = null!;

    public GameplayGiftUI GameplayGiftUI { get; set; } = null!;

    protected override void AddEvents()
    {
        App.GameEventManager.OnGameplayGiftSpawned += OnGiftSpawned;
        App.GameEventManager.OnGameplayGiftTimeEnded += OnGiftTimeEnded;
        App.GameEventManager.OnGameplayGiftPressed += OnGiftPressed;
        // The gift may have appeared before this screen was loaded.
        if (GameplayGiftManager.Instance?.CurrentGift is { HasBeenClaimed: false } gift)
            OnGiftSpawned(gift);
    }

    protected override void RemoveEvents()
    {
        App.GameEventManager.OnGameplayGiftSpawned -= OnGiftSpawned;
        App.GameEventManager.OnGameplayGiftTimeEnded -= OnGiftTimeEnded;
        App.GameEventManager.OnGameplayGiftPressed -= OnGiftPressed;
    }

    protected override void OnUpdate()
    {
        if (m_currentGift is { } gift)
            GameplayGiftUI.UpdatePosition(gift);
    }

    private void OnGiftSpawned(GameplayGift gift)
    {
        m_currentGift = gift;
        GameplayGiftUI.ShowGift();
    }

    private void OnGiftTimeEnded(GameplayGift gift)
    {
        m_currentGift = null;
        GameplayGiftUI.HideGift();
    }

    private void OnGiftPressed(GameplayGift gift) => GameplayGiftPopup.OpenScreen();
}
