using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The HUD over the world.</summary>
public sealed class GameScreen : ScreenBase
{
    public UberButton MenuButton { get; set; } = null!;

    protected override void AddEvents() => App.GameEventManager.OnModeChangeFinished += OnModeChangeFinished;

    protected override void RemoveEvents() => App.GameEventManager.OnModeChangeFinished -= OnModeChangeFinished;

    protected override void RefreshScreen() => GameVisualsManager.Instance?.Initialize();

    /// <summary>In the tower the exit button takes the place of the menu button.</summary>
    private void OnModeChangeFinished(ModeType mode, ModeType previousMode) =>
        MenuButton.Object.SetActive(mode != ModeType.Tower);
}
