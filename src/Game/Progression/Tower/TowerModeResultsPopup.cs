using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Says how the visit to the tower ended. Every button leads back to the map.</summary>
public sealed class TowerModeResultsPopup : NestedPopup
{
    public SceneObject? VictoryParent { get; set; }

    public SceneObject? DefeatParent { get; set; }

    public List<UberButton> ExitButtons { get; } = [];

    public List<CatVisualSetupUI> Cats { get; } = [];

    public void ShowResults(bool victory)
    {
        VictoryParent!.SetActive(victory);
        DefeatParent!.SetActive(!victory);
        OpenScreen();
    }

    public override bool BackButtonPressed()
    {
        ExitTower();
        return true;
    }

    protected override void RefreshScreen()
    {
        foreach (var cat in Cats)
            cat.ShowDressed(null);
    }

    protected override void AddEvents()
    {
        foreach (var button in ExitButtons)
            button.OnButtonPressed += ExitTower;
    }

    protected override void RemoveEvents()
    {
        foreach (var button in ExitButtons)
            button.OnButtonPressed -= ExitTower;
    }

    private static void ExitTower() => ModeManager.Instance!.TowerModeManager.ExitTowerMode();
}
