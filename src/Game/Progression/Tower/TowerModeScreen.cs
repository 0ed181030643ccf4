using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The way out of the tower, and how the visit ended.</summary>
public sealed class TowerModeScreen : ScreenBase
{
    public UberButton? Exit { get; set; }

    public TowerModeResultsPopup? TowerModeResultsPopup { get; set; }

    protected override void AddEvents()
    {
        Exit!.OnButtonPressed += ExitTower;
        App.GameEventManager.OnBossEnded += OnBossEnded;
    }

    protected override void RemoveEvents()
    {
        Exit!.OnButtonPressed -= ExitTower;
        App.GameEventManager.OnBossEnded -= OnBossEnded;
    }

    protected override void RefreshScreen() => TowerModeResultsPopup!.GetPopupParent().SetActive(false);

    private static void ExitTower() => ModeManager.Instance!.TowerModeManager.ExitTowerMode();

    private void OnBossEnded(BossResult result)
    {
        // No result for a player who is already leaving.
        if (ModeManager.Instance is not { IsChangingModes: false, TowerModeManager.IsInTower: true })
            return;
        App.GameStateManager.PauseGame(true, PauseReason.Results);
        TowerModeResultsPopup!.ShowResults(result == BossResult.Won);
    }
}
