/*
 * Lays out the party's details on three canvases: the banner, the sheet, and the popups for items
 * and stickers above it. Everything on the sheet belongs to one details popup, and the parts are
 * handed to the screen and that popup, which fill and move them later. Only what hangs under Upper
 * moves when the popup turns calm.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Builds what the tab of the events opens while the player is at a party.</summary>
public sealed class LimitedTimeEventDetailsScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var screen = root.AddScreen<LimitedTimeEventDetailsScreen>(SceneName.LimitedTimeEventDetails);
        screen.IsPermanent = true;
        // Has a canvas of its own, so it doesn't depend on the sheet, which opens and closes.
        screen.Banner = PartyValance.Create(Kit.Canvas(root, CanvasOrder.Banner), isOverTable: true);
        var canvas = Kit.Canvas(root, CanvasOrder.Sheet);
        var popups = Kit.Canvas(root, CanvasOrder.Popup);

        var everything = Kit.Fill(canvas, "Party");
        var popup = screen.LimitedTimeEventDetailsPopup =
            NestedPopup.CreateFor<LimitedTimeEventDetailsPopup>(everything);
        // Fights don't wait for this popup to close, since they stay visible above the sheet.
        popup.IsClosable = false;

        // Without anything to fetch the upper part comes down to the sticker.
        var upper = popup.Upper = Kit.Fill(everything, "Upper");
        Kit.Sheet(upper, 660, 1300);
        var title = Kit.Piece(upper, 28, 584, 590, 128, "header_light").Object;
        // The title is 590 wide, so 295 is its middle.
        popup.HeaderText = Kit.CentredLine(title, 295, 62, 540, TextLook.Bold(50));
        popup.TimeRemainingText = Kit.CentredLine(title, 295, 100, 540, TextLook.Reading(30) with { Colour = PartyLook.Berry });
        popup.ExitEventButton = Kit.Button(upper, 692, 600, 360, 108, "ExitParty");
        popup.PrizesHeader = Kit.Line(upper, 48, 748, 480, TextLook.Bold(38), "EventRewardProgressionHeader");
        Kit.Line(upper, 48, 784, 980, TextLook.Reading(28) with { Colour = PartyLook.Berry }, "EventRewardProgressionDetailsDesc");

        var card = PartyLook.Card(upper, 32, 800, 1016, 556, Colour.Html("#FFE9C9"), Colour.Html("#E0B98F"), Colour.White);
        // Looked up in the finished card, so the popup can tint the gradient that the card already
        // has.
        popup.TrackShade = card.GetInChildren<GradientEffect>(includeInactive: true)!;
        var itemPopup = ItemPopup.Create(popups);
        var track = screen.LimitedTimeEventRewardProgressionUI = LimitedTimeEventRewardProgressionUI.Create(
            card, PrizeTrackLayout.Everything, isOnlyShowingOutfits: false, (item, starLevel) => itemPopup.Initialize(item, starLevel));
        // Sits on the sheet in the row of the prizes' header, not in the card, and ends at 1032 on
        // the right.
        track.NextRewardText = Kit.Line(upper, 532, 748, 500, TextLook.Bold(34), alignment: Alignment.UpperRight);

        // A child of everything, like the sticker row below, so both keep their place when SetCalm
        // moves Upper.
        screen.EventRewardClaimUI = EventRewardClaimUI.Create(everything, 32, 1368);
        screen.LimitedTimeEventStickerRewardProgressionUI = LimitedTimeEventsStickerRewardProgressionUI.Create(everything, 32, 1536, 176);
        screen.LimitedTimeEventStickerRewardProgressionUI.StickerInfoPopup = StickerInfoPopup.Create(popups);
    }
}
