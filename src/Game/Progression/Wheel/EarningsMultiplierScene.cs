using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

public sealed class EarningsMultiplierScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var home = Kit.Area(Kit.Canvas(root, CanvasOrder.SideButtons), 0, 0, 0, 0, "Home");
        home.SetActive(false);
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        root.SetActive(false);
        var screen = root.Add<EarningsMultiplierScreen>();
        screen.SceneName = SceneName.EarningsMultiplier;
        screen.IsPermanent = true;
        screen.Canvases.Add(canvas.Get<Canvas>()!);
        screen.IconButtonParentStartingParent = home;
        screen.IconButton = Kit.SideButton(home, "EaningsMultiplierHeader", "wheel_6", "wheel_frame");
        var reveal = root.Add<TutorialFeatureUnlockUIEarningsMultiplier>();
        reveal.FeatureID = FeatureID.EarningsMultiplier;
        reveal.Button = screen.IconButton;
        reveal.Parent = screen.IconButton.Object;
        screen.EarningsMultiplierPopup = EarningsMultiplierPopup.Create(canvas);
        root.SetActive(true);
    }
}
