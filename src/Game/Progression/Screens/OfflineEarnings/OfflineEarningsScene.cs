using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

public sealed class OfflineEarningsScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var panel = Kit.Popup(canvas, 88, 430, 904, 1000, "OfflineHeader", canClose: false).Panel;
        panel.Add<OpensUnasked>();
        var screen = root.AddScreen<OfflineEarningsScreen>(SceneName.OfflineEarnings, canvas);
        screen.IsClosable = true;
        screen.Picture = NightPicture.Create(panel, 40, 92);
        var summary = Kit.Area(panel, 0, 0, 904, 680, "Summary");
        screen.Summary = summary.Rect;
        screen.AwayTimeText = Kit.CentredLine(summary, 452, 536, 820, TextLook.Bold(36).Soft);
        screen.EarningsText = Kit.CentredLine(summary, 452, 640, 600, TextLook.Bold(88));
        screen.EarningsText.ImageSet = TextIcons.Create(root.Stage.Art, detail: 1);
        AddBonus(screen, panel);

        screen.MultiplierActiveParent = Kit.Area(summary, 711, 537, 150, 150, "Multiplier");
        Kit.Icon(screen.MultiplierActiveParent, 75, 75, 150, "icon_multiplier");
        screen.CollectButton = Kit.Button(panel, 40, 800, 398, 148, "Collect");
        screen.DoubleCollectButton = Kit.Button(panel, 462, 800, 402, 148, "DoubleIt", ButtonState.CTA);
    }

    private static void AddBonus(OfflineEarningsScreen screen, SceneObject panel)
    {
        var bonus = Kit.Card(panel, 140, 680, 624, 84);
        Kit.Label(bonus, 24, 2, 330, 72, TextLook.Bold(32), "OfflineBonus", Alignment.MiddleRight);
        screen.MultiplierBonusText = Kit.Label(bonus, 370, 2, 230, 72, TextLook.Bold(32), alignment: Alignment.MiddleLeft);
        screen.MultiplierBonusParent = bonus;
    }
}
