using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Builds the sheet of the golden powers, and the coronation over everything.</summary>
public sealed class PrestigeScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Sheet);
        var screen = root.AddScreen<PrestigeScreen>(SceneName.Prestige, canvas);
        screen.IsPermanent = true;
        screen.PrestigeVisualsPopup = PrestigeSequencePopup.Create(Kit.Canvas(root, CanvasOrder.Cover));

        var sheet = Kit.Fill(canvas, "Sheet");
        screen.PanelParent = new TabSheet(sheet, BottomBarButtonType.PrestigeTab);
        sheet.SetActive(false);
        Kit.Sheet(sheet, 776, 1144);
        screen.HeaderText = Kit.Header(sheet, 260, 712, 560, 116, "PrestigeHeader");
        Kit.CurrencyCounter(sheet, 838, 688, 218, 76, CurrencyType.Prestige);

        var guests = WaitingGuests.Create(sheet);
        var list = Kit.Area(sheet, GeneratorRows.X, PrestigeSkillUIManager.Top, GeneratorRows.Width, 5 * 180, "Powers");
        list.Add<VerticalLayoutGroup>().Spacing = 12;
        var manager = screen.PrestigeSkillUIManager = list.Add<PrestigeSkillUIManager>();
        manager.Guests = guests;
        manager.PrestigeUnlockSkillUI = PrestigeUnlockSkillUI.Create(list);
    }
}
