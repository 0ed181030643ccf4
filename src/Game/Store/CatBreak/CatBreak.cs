using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Builds the break for the screen that is always up.</summary>
internal static class CatBreak
{
    private static readonly Colour s_ground = Colour.Html("#FFC3D2");

    public static void Create(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Cover);
        var cover = Kit.Fill(canvas, "Break");
        cover.SetActive(false);
        Kit.Fill(cover, "Ground").Add<Image>().Colour = s_ground;
        Kit.Rays(cover, 540, 860, 2400, Colour.White with { A = 0.4f });
        Kit.Header(cover, 190, 190, 700, 140, "AdCost");

        var popup = canvas.Add<CatBreakPopup>();
        popup.IsClosable = true;
        popup.Canvases.Add(canvas.Get<Canvas>()!);
        popup.Parent = cover;
        popup.PetButton = Kit.PictureButton(cover, 190, 470, 700, 820, "Cat");
        var look = popup.PetButton.ScaleParent!;
        Kit.Picture(look, 30, 560, 640, 260, "world/cushion");
        popup.Cat = ScreenCats.Seat(look, 350, 720, 640);

        Kit.Label(cover, 110, 1330, 860, 130, TextLook.White(44, KitColours.OnHeader), "CatBreakDesc");
        popup.TimeBar = Kit.ProgressBar(cover, 190, 1490, 700, 62, "progress_fill_gold");
        popup.SkipButton = Kit.Button(cover, 390, 1620, 300, 104, "Skip");
    }
}
