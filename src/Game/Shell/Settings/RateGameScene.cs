/*
 * Builds one popup with three overlapping pages: the first question, a happy follow-up and a sad
 * one. RateGameScreen shows one page at a time and handles the buttons wired to it here. Whether
 * links exist is checked once, while building, and decides the words and the number of answers on
 * the follow-ups.
 */
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

/// <summary>Asks for a rating or a message only where an address for it is set.</summary>
public sealed class RateGameScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var popup = Kit.Popup(canvas, 90, 440, 900, 1092, "RateGameHeader", canClose: false);
        var panel = popup.Panel;
        panel.Add<OpensUnasked>();
        Kit.Glow(panel, 100, 60, 700, 560);
        var screen = root.AddScreen<RateGameScreen>(SceneName.RateGame, canvas);
        screen.IsClosable = true;
        screen.Hearts = Sprays.Add(panel, "Hearts", Sprays.HeartsAround(canvas.Stage.Art));
        screen.Hearts.Rect.PlaceFromTop(450, 330, 0, 0);
        // The cat must be seated before the screen refreshes, since RefreshScreen dresses and
        // moves it.
        screen.SeatCat(panel);

        screen.DefaultState = AddState(panel, "RateGameQuestion", "RateGameQuestionDesc", "RateGameHeader", "RateGameThumbDown", "RateGameThumbUp", 232);
        AddThumb(screen.DefaultState.No, "icon_thumb_down");
        AddThumb(screen.DefaultState.Yes, "icon_thumb_up");
        var (canRate, canWrite) = (Links.RateGame().Length > 0, Links.CustomerSupport().Length > 0);
        screen.HappyState = AddState(
            panel, "RateGameHappy", canRate ? "RateGameHappyDesc" : "RateGameThanks", "RateGameHappyHeader", "NoThanks", "RateNow", 140);
        screen.SadState = AddState(
            panel, canWrite ? "RateGameSad" : "RateGameHonest", canWrite ? "RateGameSadDesc" : "RateGameHonestDesc",
            "RateGameSadHeader", "NoThanks", "ContactUs", 140);
        if (!canRate)
            LeaveOneAnswer(screen.HappyState);
        if (!canWrite)
            LeaveOneAnswer(screen.SadState);

        // Hands over the popup's title, so that each page can put its own header there.
        screen.HeaderText = popup.Header;
    }

    /// <summary>
    /// Puts a page under a root of its own, so that switching the root shows or hides all of it.
    /// </summary>
    private static RateGameState AddState(
        SceneObject panel, string question, string description, string header, string no, string yes, float height)
    {
        var root = Kit.Fill(panel, question);
        Kit.CentredLine(root, 450, 660, 800, TextLook.Bold(46), question);
        Kit.CentredLine(root, 450, 738, 800, TextLook.Reading(TextLook.Body).Soft, description);
        // In the middle of what is left below the words.
        var top = 916 - height / 2;
        // The two buttons leave a gap of 24 and centre on 450. A height of 232 puts their top at
        // 800, and 140 puts it at 846, so both centre on 916.
        return new RateGameState(
            root, header,
            Kit.Button(root, 56, top, 382, height, no),
            Kit.Button(root, 462, top, 382, height, yes, ButtonState.CTA));
    }

    /// <summary>
    /// Keeps the No button, so "Continue" runs the screen's handler for No and opens no link. Its
    /// inset centres it: 259 + 382 / 2 = 450.
    /// </summary>
    private static void LeaveOneAnswer(RateGameState state)
    {
        state.Yes.Object.SetActive(false);
        state.No.SetText("Continue");
        state.No.Rect.SetInsetAndSize(Edge.Left, 259, 382);
    }

    private static void AddThumb(UberButton button, string icon)
    {
        // The thumb takes the upper half, so the words move down.
        var face = Kit.Fill(button.ScaleParent!, "Words");
        face.Rect.Stretch(0, 0, 0, 130);
        button.ScaleParent!.Get<ButtonFace>()!.Enabled = false;
        // From here on the label's margins count from the lower area and not from the whole
        // button.
        button.PrimaryText!.Object.SetParent(face);
        button.PrimaryText.Rect.Stretch(18, 20, 18, 4);
        Kit.Icon(button.ScaleParent, 191, 78, 128, icon);
    }
}
