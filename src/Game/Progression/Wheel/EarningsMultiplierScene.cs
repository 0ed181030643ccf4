using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

public sealed class EarningsMultiplierScene : SceneBuilder
{
    private static readonly Colour s_locked = Colour.Html("#8A7F95") with { A = 0.65f };

    protected override void Build(SceneObject root)
    {
        var home = Kit.Area(Kit.Canvas(root, CanvasOrder.SideButtons), 0, 0, 0, 0, "Home");
        home.SetActive(false);
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var screen = root.AddScreen<EarningsMultiplierScreen>(SceneName.EarningsMultiplier, canvas);
        screen.IsPermanent = true;
        screen.IconButtonParentStartingParent = home;
        screen.IconButton = Kit.SideButton(home, "EaningsMultiplierHeader", "wheel_6", "wheel_frame");
        Kit.Teach(screen.IconButton, "WheelButton");
        var reveal = root.Add<TutorialFeatureUnlockUIEarningsMultiplier>();
        reveal.FeatureID = FeatureID.EarningsMultiplier;
        reveal.Button = screen.IconButton;
        reveal.Parent = screen.IconButton.Object;
        var shade = Kit.Icon(screen.IconButton.ScaleParent!, 70, 70, 140, "side_button");
        shade.Colour = s_locked;
        // Below the label that says how many trophies unlock the wheel.
        shade.Object.SiblingIndex = screen.IconButton.PrimaryText!.Object.Parent!.SiblingIndex;
        reveal.LockedStateImage = shade.Object;
        screen.EarningsMultiplierPopup = EarningsMultiplierPopup.Create(canvas);
    }
}
