using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

public sealed class TowerModeScene : SceneBuilder
{
    private static readonly Colour s_pale = Colour.Html("#FFE3B0");

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var screen = root.AddScreen<TowerModeScreen>(SceneName.TowerMode, canvas);
        screen.IsPermanent = true;

        var results = Kit.Fill(canvas, "Results");
        results.SetActive(false);
        results.Add<OpensUnasked>();
        var popup = canvas.Add<TowerModeResultsPopup>();
        popup.Parent = results;
        popup.VictoryParent = AddVictory(results, popup);
        popup.DefeatParent = AddDefeat(results, popup);
        screen.TowerModeResultsPopup = popup;

        // The exit takes the place of the menu button.
        screen.Exit = Kit.PictureButton(canvas, 952, 14, 96, 96, "Leave");
        Kit.Icon(screen.Exit.ScaleParent!, 48, 48, 96, "close");
    }

    private static SceneObject AddVictory(SceneObject results, TowerModeResultsPopup popup)
    {
        var victory = Kit.Fill(results, "Victory");
        Kit.Veil(victory, 0.88f);
        Kit.Rays(victory, 540, 760, 1380, s_pale with { A = 0.55f }).Get<RaysRotator>()!.SetSpeed(6);
        Kit.Glow(victory, 140, 360, 800, 800, s_pale);
        Kit.Header(victory, 190, 196, 700, 132, "TowerWonH");
        popup.Cats.Add(ScreenCats.Seat(victory, 400, 1090, 600, CatClips.Laugh));
        Kit.Picture(victory, 640, 810, 320, 320, "world/trophy");
        Kit.CentredLine(victory, 540, 1316, 960, TextLook.White(62, KitColours.OnBar), "TowerWonD");
        Kit.Confetti(victory, 540, 700);
        popup.ExitButtons.Add(Kit.Button(victory, 300, 1500, 480, 128, "Hooray", ButtonState.CTA));
        return victory;
    }

    private static SceneObject AddDefeat(SceneObject results, TowerModeResultsPopup popup)
    {
        var frame = Kit.Popup(results, 80, 420, 920, 830, "Defeat", canClose: false);
        var panel = frame.Panel;
        Kit.Glow(panel, 160, 60, 600, 440, ColourManager.GetBlues(0));
        popup.Cats.Add(ScreenCats.Seat(panel, 460, 470, 370, CatClips.Crying));
        Kit.Label(panel, 60, 500, 800, 60, TextLook.Bold(42), "TowerLostH");
        Kit.Label(panel, 60, 560, 800, 60, TextLook.Reading(34).Soft, "TowerLostD");
        popup.ExitButtons.Add(Kit.Button(panel, 220, 660, 480, 120, "BackToMap", ButtonState.CTA));
        return frame.Root;
    }
}
