using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

public sealed class ExitGameScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var popup = Kit.Popup(canvas, 140, 620, 800, 600, "ExitH", canClose: false);
        Kit.Icon(popup.Panel, 400, 170, 150, "icon_sleep");

        var screen = root.AddScreen<ExitGameScreen>(SceneName.ExitGamePopup, canvas);
        screen.IsClosable = true;
        screen.Promise = Kit.Label(popup.Panel, 56, 256, 688, 140, TextLook.Bold(36));
        screen.Leave = Kit.Button(popup.Panel, 40, 420, 348, 130, "Leave");
        screen.Stay = Kit.Button(popup.Panel, 412, 420, 348, 130, "Stay", ButtonState.CTA);
    }
}
