using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

public sealed class GameplayGiftScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var hud = Kit.Canvas(root, CanvasOrder.Hud);
        var popups = Kit.Canvas(root, CanvasOrder.Popup);
        var screen = root.AddScreen<GameplayGiftVisualsManager>(SceneName.GameplayGifts, popups);
        screen.IsPermanent = true;
        // The cat flies behind the counters and buttons, and so do presses on it.
        screen.GameplayGiftUI = GameplayGiftUI.Create(root, Kit.Canvas(root, CanvasOrder.Hud - 1));
        screen.GameplayGiftPopup = GameplayGiftPopup.Create(popups);
        GameplayGiftBuffCalloutUI.Create(hud);
    }
}
