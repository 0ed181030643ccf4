using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

public sealed class OfflineScene : SceneBuilder
{
    private static readonly Colour s_sky = Colour.Html("#9ADCF5");

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Cover);
        var (popup, panel) = NestedPopup.CreateOnPanel<OfflinePopup>(canvas, 82, 524, 916, 834, "OffT", canClose: false);
        Kit.Glow(panel, 158, 40, 600, 520, s_sky);
        popup.Cat = ScreenCats.Seat(panel, 458, 488, 370, CatClips.Crying);
        Kit.Icon(panel, 746, 366, 172, "icon_offline");
        Kit.Label(panel, 60, 516, 796, 64, TextLook.Bold(40), "OfflineTitle");
        Kit.Label(panel, 84, 580, 748, 96, TextLook.Reading(34).Soft, "OfflineText");
        var spinner = Kit.Icon(panel, 458, 736, 84, "spinner");
        spinner.Colour = KitColours.Header;
        spinner.Object.Add<LoadSpinner>().RotationSpeed = 180;

        var screen = root.AddScreen<OfflineScreen>(SceneName.Offline, canvas);
        screen.IsPermanent = true;
        screen.OfflinePopup = popup;
    }
}
