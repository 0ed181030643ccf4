/*
 * Tries the kit's pieces on a canvas as a player would, with clicks, keys and a resting mouse, and
 * judges them by photographs and by their state. Canvas and Studio come from ScreenTest.
 * Studio.Game.Play lets game time pass, so a check made after it sees the result of an animation
 * or a delay, and one made without it sees what happens at once. Colours are read at fixed points,
 * which must lie on the piece meant and clear of its text and icons.
 */
using System.Numerics;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game;

public sealed class KitTests : ScreenTest
{
    [Fact]
    public void EveryPieceIsSeenWhereItIsPlaced()
    {
        // The points below belong to the layout in KitPage. The first button, for example, covers
        // 40 to 350 across and 140 to 256 down, so 70, 210 lies on its face, left of the text.
        KitPage.BuildPieces(Canvas);
        var picture = Studio.Photograph("kit");

        AssertColour("#FFF6E4", picture, 380, 62); // counter
        AssertColour("#2FB8AE", picture, 70, 210); // the three states of a button
        AssertColour("#FFC42E", picture, 410, 210);
        AssertColour("#CDBDBB", picture, 750, 210);
        AssertColour("#FFE9C9", picture, 500, 900); // card
        AssertColour("#FF7A88", picture, 600, 1530); // header
    }

    [Fact]
    public void TogglesOfAGroupTakeTurns()
    {
        new SceneObject("pool").Add<ObjectPoolManager>();
        var group = Canvas.Add<SuperToggleGroup>();
        var cats = Kit.PictureToggle(Canvas, 40, 100, 240, 84, "Cats", group);
        Kit.PictureToggle(Canvas, 300, 100, 240, 84, "Powers", group);
        var star = Kit.PictureToggle(Canvas, 560, 100, 120, 84, "icon_star", group);
        Kit.PictureToggle(Canvas, 700, 100, 240, 84, "Outfits", group).Interactable = false;
        Studio.Game.Play(0.5);
        // No toggle has been switched on by this test, yet the first of the group is on.
        Assert.True(cats.IsOn);

        AssertColour("#FF7A88", Studio.Photograph("toggles"), 60, 150);

        // The star covers 560 to 680 across and 100 to 184 down, so this lands on it.
        Studio.Click(600, 142);
        Studio.Game.Play(0.5);
        Assert.Equal((false, true), (cats.IsOn, star.IsOn));
        var picture = Studio.Photograph("toggles-pressed");
        AssertColour("#FF7A88", picture, 575, 142);
        // The toggle that gave way shows the same colour as the bare canvas does once the toasts
        // are gone.
        AssertColour("#FFE3C0", picture, 60, 150);
    }

    [Fact]
    public void ASpotlightLeavesOnePlaceInTheLight()
    {
        Kit.Card(Canvas, 100, 100, 800, 500);
        var hole = Kit.Spotlight(Canvas, 200, 200, 300, 200);
        var list = Kit.Area(Canvas, 100, 700, 800, 400);
        // The rows run from -60 to 530 in a list 400 high, so one is cut at the top and one at the
        // bottom, where the soft edges can be seen in the photograph.
        for (var i = 0; i < 5; i++)
            Kit.Card(list, 0, i * 120 - 60, 800, 110, "card_gold");
        Kit.SoftEdges(list);
        var picture = Studio.Photograph("light");
        // The hole spans 200 to 500 across and 200 to 400 down. The first point is its middle, and
        // the second lies on the same card but in the shade.
        AssertColour("#FFE9C9", picture, 350, 300);
        AssertColour("#795556", picture, 700, 300);
        // Moved by 350, the hole spans 550 to 850, so the point that was dark is now its middle.
        hole.Rect.Position += new Vector2(350, 0);
        AssertColour("#FFE9C9", Studio.Photograph("light-moved"), 700, 300);
    }

    [Fact]
    public void DevelopersReadFrameRateAndLogOverTheGame()
    {
        new SceneObject("developer").Add<DeveloperView>();
        Studio.Press(Key.F3);
        var view = Studio.Stage.Find<ConsoleViewer>()!;
        // Written after the view has opened, so the text has to reach a viewer that is already on
        // screen.
        EngineLog.Warning("Something to read");
        Studio.Game.Play(1);
        Studio.Photograph("developer");
        Assert.Contains("Something to read", view.Text!.Text);
        Assert.EndsWith(" fps", Studio.Stage.Find<FPSCounter>()!.Get<GameText>()!.Text);

        Studio.Press(Key.F3);
        // The viewer is still held here and its panel is only switched off, whereas the counter is
        // no longer found on the stage.
        Assert.False(view.Panel!.ActiveInHierarchy);
        Assert.Null(Studio.Stage.Find<FPSCounter>());
    }

    [Fact]
    public void PopupTakesPressesAndFocusFromWhatLiesBehind()
    {
        var pressed = "";
        var behind = Kit.Button(Canvas, 100, 100, 300, 116, "Claim");
        behind.OnButtonPressed += () => pressed += "behind ";
        var popup = KitPage.BuildPopup(Canvas);
        var leave = popup.Panel.Find("Leave")!.Get<UberButton>()!;
        leave.OnButtonPressed += () => pressed += "leave ";
        Studio.Game.Play(0.5);

        // This point is on the button behind and well above the panel, which starts at y 560. The
        // press must neither reach the button nor close the popup, since the next click still has
        // to find Leave.
        Studio.Click(200, 150);
        Studio.Click(300, 1150);
        Assert.Equal("leave ", pressed);

        Studio.Press(Key.Tab);
        Studio.Press(Key.Tab);
        Studio.Press(Key.Tab);
        var focused = Studio.Stage.Input.Focus.Current!.Object;
        Studio.Photograph("popup");
        // Wherever three Tabs lead, the focus has to rest on a direct child of the panel and not
        // on the button behind.
        Assert.Equal(popup.Panel, focused.Parent);
        Assert.True(focused.Find("Look/FocusRing")!.ActiveSelf);
    }

    [Fact]
    public void NewsWaitTheirTurnAndLetPressesThrough()
    {
        // The toasts get an object of their own outside the canvas, and Show is static, so Create
        // has to come first.
        Toasts.Create(new SceneObject("news"));
        var pressed = false;
        Kit.Button(Canvas, 300, 250, 480, 116, "Claim").OnButtonPressed += () => pressed = true;
        Toasts.Show("Saved to your cloud folder");
        Toasts.Show("And this comes later");
        Studio.Game.Play(0.5);
        // The button ends at x 780, so at 830 the colour can only come from the toast.
        AssertColour("#8A2F5B", Studio.Photograph("toast"), 830, 300);

        Studio.Click(540, 300);
        Assert.True(pressed);
        // The next may answer a press, so the first gives way before it would.
        Studio.Game.Play(0.7);
        var texts = new List<GameText>();
        Studio.Stage.FindAll(texts);
        // Relies on the toast's text being the last one found on the stage. About 1.2 seconds
        // after both were asked for, the second has taken the place of the first.
        Assert.Equal("And this comes later", texts[^1].Text);
        Studio.Game.Play(5);
        AssertColour("#FFE3C0", Studio.Photograph("toast-gone"), 830, 300);
    }

    [Fact]
    public void MouseThatRestsOnAButtonIsToldWhatItIsFor()
    {
        var button = Kit.RoundButton(Canvas, 120, 400, 116, "icon_camera");
        Kit.Explain(button, "Outfits", "ExitD");
        Studio.Point(WindowEventKind.PointerMoved, 120, 400);
        // No time has passed since the pointer came, so the bubble must not be there yet.
        Assert.Null(Canvas.Find("speech_bubble"));

        Studio.Game.Play(0.5);
        Studio.Photograph("tooltip");
        var bubble = Canvas.Find("speech_bubble")!.Rect;
        // The button sits near the left edge, and the bubble has to keep at least 24 from it.
        Assert.InRange(bubble.OffsetMin.X, 24, 60);

        Studio.Point(WindowEventKind.PointerMoved, 800, 400);
        Assert.Null(Canvas.Find("speech_bubble"));

        // Kept before the canvas is mirrored, to be compared with the place of the new bubble.
        var place = bubble.Position;
        Canvas.Transform.LocalScale = new Vector2(-1, 1);
        // On a mirrored canvas 1080 wide, the button at 120 is seen at 960. The bubble must land
        // at the mirrored place, with only the sign of X changed.
        Studio.Point(WindowEventKind.PointerMoved, 960, 400);
        Studio.Game.Play(0.5);
        Assert.Equal(place with { X = -place.X }, Canvas.Find("speech_bubble")!.Transform.Position);
    }
}
