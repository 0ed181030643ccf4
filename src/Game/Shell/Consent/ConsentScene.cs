using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

public sealed class ConsentScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var panel = Kit.Popup(canvas, 80, 440, 920, 940, "ConsentHeader", canClose: false).Panel;
        panel.Add<OpensUnasked>();
        var view = Kit.Scenery(panel, 40, 92, 840, 470, Colour.White, Colour.White);
        Kit.Picture(view, 0, -175, 840, 645, "ui/garden_meadow");
        var cat = ScreenCats.Seat(view, 316, 430, 316);
        Kit.Icon(view, 594, 232, 360, "cookie_jar");

        var popup = root.AddScreen<ConsentPopup>(SceneName.ConsentPopup, canvas);
        popup.IsClosable = true;
        popup.Cat = cat;
        Kit.Label(panel, 80, 590, 760, 120, TextLook.Reading(37), "ConsentBody");
        popup.Button = Kit.Button(panel, 230, 742, 460, 140, "ConsentButton", ButtonState.CTA);
    }
}
