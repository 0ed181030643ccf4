/*
 * Builds the screen on which the daily wheel is spun, and hands its parts to DailySpinScreen,
 * which runs the spin. The parts are added to one cover from back to front: the host cat, the
 * wheel, the host's paws, the audience, then the prize and the buttons. That order puts the host
 * behind the wheel and the paws in front of it, so keep it when adding a part. The audience comes
 * from the idle generators of ClickerEngine, which must exist before the scene is built.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

public sealed class DailySpinScene : SceneBuilder
{
    private const int c_guests = 6;
    private const float c_hostHeight = 760;

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var cover = Kit.Fill(canvas, "Cover");
        ModeLoadScene.AddGround(cover);
        Kit.Rays(cover, 540, 860, 1900, Colour.White with { A = 0.3f });

        var screen = root.AddScreen<DailySpinScreen>(SceneName.DailySpin, canvas);
        screen.IsClosable = true;
        screen.Host = ScreenCats.Seat(cover, 540, 886, c_hostHeight * ScreenCats.WidthOfHeight);
        screen.Host.ShowDressed(null);
        screen.HeaderText = Kit.Header(cover, 220, 40, 640, 132, "DailySpinHeader");
        screen.Wheel = WheelSpinner.Create(cover, 540, 1010, 1.5f);
        AddPaws(cover, screen);
        AddFriends(cover, screen);
        AddPrize(cover, screen);
        screen.Line = Kit.CentredLine(cover, 540, 1670, 960, TextLook.White(60, KitColours.OnBar));
        screen.ClaimButton = Kit.Button(cover, 84, 1600, 440, 150, "DailySpinClaim");
        Kit.Teach(screen.ClaimButton, "DailySpinClaim");
        screen.ClaimDoubleButton = Kit.Button(cover, 556, 1600, 440, 150, "DailySpinDouble", ButtonState.CTA);
    }

    private static void AddPaws(SceneObject cover, DailySpinScreen screen)
    {
        const float Width = 122;
        const float Height = 132;
        // The paws take their colours from the host's style, so the host must be seated first.
        // They are placed by their centres, 262 to either side of the host at 540.
        var fur = screen.Host.GetStyle!;
        foreach (var (x, colour) in (ReadOnlySpan<(float, CatColourStyle)>)[(278, fur.HandL), (802, fur.HandR)])
        {
            var paw = Kit.Picture(
                cover, x - Width / 2, 668 - Height / 2, Width, Height, "ui/own_paw", fur.GetColour(colour));
            screen.Paws.Add(paw.Object);
        }
    }

    private static void AddFriends(SceneObject cover, DailySpinScreen screen)
    {
        var friends = ClickerEngine.Instance!.BaseIdleGenerators;
        // Guests sit along the bottom, centred from x = 90 to 990 in steps of 180. With fewer than
        // six generators there are fewer guests.
        for (var i = 0; i < c_guests && i < friends.Count; i++)
        {
            var guest = ScreenCats.Seat(cover, 90 + 180 * i, 2052, 300 * ScreenCats.WidthOfHeight);
            guest.ShowDressed(friends[i]);
        }

        // Darkens the guests seated so far, but not the two friends added below.
        var dusk = Kit.Area(cover, 0, 1730, Canvas.Width, 190, "Dusk").Add<Image>();
        dusk.IsRaycastTarget = false;
        var fading = dusk.Object.Add<GradientEffect>();
        (fading.From, fading.To) = (KitColours.Dusk with { A = 0.7f }, KitColours.Dusk with { A = 0.3f });

        // The second number counts from the end of the list: 1 is the last generator, 2 the one
        // before. A single generator fills only the left place.
        foreach (var (x, friend) in (ReadOnlySpan<(float, int)>)[(128, 1), (952, 2)])
        {
            if (friend > friends.Count)
                break;
            var cat = ScreenCats.Seat(cover, x, 1560, 350 * ScreenCats.WidthOfHeight);
            cat.ShowDressed(friends[^friend]);
            screen.Friends.Add(cat);
        }
    }

    private static void AddPrize(SceneObject cover, DailySpinScreen screen)
    {
        screen.Confetti = Sprays.Add(cover, "Confetti", Sprays.Shower(cover.Stage.Art));
        screen.Confetti.Rect.PlaceFromTop(540, 780, 0, 0);
        screen.RewardBacking = Kit.Piece(cover, 290, 1366, 500, 172, "food_strip").Object;
        screen.RewardText = Kit.Label(screen.RewardBacking, 24, 10, 452, 140, TextLook.Bold(108));
        // A child of the backing, so that hiding the backing hides the stamp as well.
        screen.DoubledParent = Kit.Fill(screen.RewardBacking, "Doubled");
        var stamp = Kit.Icon(screen.DoubledParent, 500, 16, 200, "icon_multiplier").Object;
        Kit.Label(stamp, 40, 56, 120, 88, TextLook.White(60, KitColours.OnWorld)).Text = "x2";
    }
}
