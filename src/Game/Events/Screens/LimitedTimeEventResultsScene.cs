/*
 * Lays out the results of a party on a single popup canvas: the backdrop, title and cats, then the
 * trophies, prizes, stickers and claim button. It only places things and hands them to the screen,
 * which fills them when it refreshes and shows the claim button after a delay. The lists of charms
 * and friends are filled here, and the screen goes through them by index.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Builds the celebration at the end of a party.</summary>
public sealed class LimitedTimeEventResultsScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var screen = root.AddScreen<LimitedTimeEventResultsScreen>(SceneName.LimitedTimeEventResults, canvas);
        screen.IsClosable = true;
        canvas.Add<OpensUnasked>();
        Kit.Veil(canvas, 0.88f);
        Kit.Rays(canvas, 540, 560, 1700, Colour.Html("#FFE3B0") with { A = 0.4f });
        Kit.Glow(canvas, 90, 160, 900, 900);

        var title = Kit.Piece(canvas, 190, 44, 700, 132, "header_light").Object;
        screen.HeaderText = Kit.Label(title, 30, 8, 640, 106, TextLook.Bold(60));
        // Both charms are 420 from the middle at 540.
        foreach (var x in (ReadOnlySpan<float>)[120, 960])
            screen.Charms.Add(PartyValance.NewCharm(canvas, x, 72));
        screen.Charms.ForEach(static charm => charm.Transform.ScaleTo(1.2f));

        // The friends sit 374 to either side of the main cat, at the same height of 912.
        foreach (var x in (ReadOnlySpan<float>)[166, 914])
            screen.Friends.Add(ScreenCats.Seat(canvas, x, 912, 330 * ScreenCats.WidthOfHeight, CatClips.Joy));
        screen.Cat = ScreenCats.Seat(canvas, 540, 912, 612 * ScreenCats.WidthOfHeight, CatClips.Joy);
        screen.LimitedEditionBadge = PartyLook.LimitedEditionBadge(canvas, 36, 214);
        screen.TrophyResultText = Kit.CentredLine(canvas, 540, 990, 980, TextLook.Bold(56) with { Colour = Colour.Html("#FFE3B0") });

        var card = Kit.Card(canvas, 32, 1030, 1016, 380);
        // Shows only outfits and takes no handler for presses, so here the prizes are just to look
        // at.
        screen.LimitedTimeEventRewardProgressionResultsUI = LimitedTimeEventRewardProgressionUI.Create(
            card, PrizeTrackLayout.Results, isOnlyShowingOutfits: true, itemPressed: null);
        screen.LimitedTimeEventRewardProgressionResultsUI.DarkenateUnreached = true;
        screen.LimitedTimeEventsStickerRewardProgressionUI = LimitedTimeEventsStickerRewardProgressionUI.Create(canvas, 32, 1426, 190, isOver: true);
        screen.ClaimButton = Kit.Button(canvas, 250, 1654, 580, 148, "Claim", ButtonState.CTA);
        screen.ClaimButton.PrimaryText!.MaxSize = 60;
        Kit.Confetti(canvas, 540, 500);
    }
}
