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
        // Below the HUD, so that its counters and buttons cover the cat and take presses first.
        screen.GameplayGiftUI = GameplayGiftUI.Create(root, Kit.Canvas(root, CanvasOrder.Hud - 1));
        screen.GameplayGiftPopup = GameplayGiftPopup.Create(popups);
        GameplayGiftBuffCalloutUI.Create(hud);
    }
}
