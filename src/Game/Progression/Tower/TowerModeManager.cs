using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The tower: a mode with one fight for each visit.</summary>
public sealed class TowerModeManager(ModeManager modes)
{
    public bool IsInTower => modes.CurrentModeType == ModeType.Tower;

    public void ExitTowerMode() => modes.ChangeMode(ModeType.MainMode);
}
