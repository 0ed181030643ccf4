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
        root.SetActive(false);
        var screen = root.Add<GameplayGiftVisualsManager>();
        screen.SceneName = SceneName.GameplayGifts;
        screen.IsPermanent = true;
        screen.Canvases.Add(popups.Get<Canvas>()!);
        screen.GameplayGiftUI = GameplayGiftUI.Create(root, hud);
        screen.GameplayGiftPopup = GameplayGiftPopup.Create(popups);
        GameplayGiftBuffCalloutUI.Create(hud);
        root.SetActive(true);
    }
}
