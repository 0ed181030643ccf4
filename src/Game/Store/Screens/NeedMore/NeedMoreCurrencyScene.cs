/*
 * Lays out the popup for a player who is short of a currency and hands its parts to
 * NeedMoreCurrencyScreen, which fills in texts and rows each time it opens. The screen component
 * sits on the canvas, not on the popup root, which starts switched off.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Builds the popup that opens when the player can't pay.</summary>
public sealed class NeedMoreCurrencyScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup + 10);
        var pieces = Kit.Popup(canvas, 88, 400, 904, 1102, "MoreCurrencyHeader");
        pieces.Root.SetActive(false);
        pieces.Root.Get<ScreenAnimation>()!.OpenStartEvent = Toasts.RefusedSound;
        var panel = pieces.Panel;
        Kit.Glow(panel, 130, 70, 640, 420, Colour.Html("#E9D9FF"));
        var screen = canvas.Add<NeedMoreCurrencyScreen>();
        (screen.Parent, screen.Panel, screen.HeaderText) = (pieces.Root, panel, pieces.Header);
        screen.IsClosable = true;
        screen.Canvases.Add(canvas.Get<Canvas>()!);
        screen.Cat = ScreenCats.Seat(panel, 420, 480, 380 * ScreenCats.WidthOfHeight, CatClips.Crying);
        Kit.Icon(panel, 690, 376, 236, "purse_empty");
        screen.Missing = Kit.CentredLine(panel, 452, 544, 820, TextLook.Bold(46));
        // The top, 580, is also c_firstRow in NeedMoreCurrencyScreen, which sizes the panel from
        // it, so both must change together.
        screen.Rows = Kit.Area(panel, 40, 580, 824, 480, "Ways");
    }
}
