using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The main screen: everything that is eaten, earned and fought for.</summary>
public sealed class GameScreen : ScreenBase
{
    public UberButton MenuButton { get; set; } = null!;

    protected override void AddEvents() => App.GameEventManager.OnModeChangeFinished += OnModeChangeFinished;

    protected override void RemoveEvents() => App.GameEventManager.OnModeChangeFinished -= OnModeChangeFinished;

    protected override void RefreshScreen() => GameVisualsManager.Instance?.Initialize();

    /// <summary>In the tower the way out stands there.</summary>
    private void OnModeChangeFinished(ModeType mode, ModeType previousMode) =>
        MenuButton.Object.SetActive(mode != ModeType.Tower);
}
