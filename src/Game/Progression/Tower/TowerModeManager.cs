using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The tower: one rival after the other, and out.</summary>
public sealed class TowerModeManager(ModeManager modes)
{
    public bool IsInTower => modes.CurrentModeType == ModeType.Tower;

    public void ExitTowerMode() => modes.ChangeMode(ModeType.MainMode);
}
