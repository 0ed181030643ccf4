using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

public sealed class PhotoShootScene : SceneBuilder
{
    private const float c_cornerSize = 120;

    private static readonly string[] s_pages = ["PhotoFriends", "PhotoPose", "PhotoPlace"];

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var screen = root.AddScreen<PhotoShootScreen>(SceneName.PhotoShoot, canvas);
        screen.IsClosable = true;
        screen.PhotoStage = PhotoStage.Create(canvas);
        AddChoices(canvas, screen);

        screen.Overlay = Kit.Fill(canvas, "Overlay");
        var corners = Kit.Fill(screen.Overlay, "Corners");
        Kit.KeepFacing(corners);
        foreach (var (x, y) in new[] { (34f, 158f), (1046f, 158f), (34f, 1096f), (1046f, 1096f) })
        {
            var (isRight, isLow) = (x > 540, y > 540);
            var corner = Kit.Picture(
                corners, isRight ? x - c_cornerSize : x, isLow ? y - c_cornerSize : y, c_cornerSize, c_cornerSize, "ui/photo_corner");
            corner.Transform.LocalScale *= new Vector2(isRight ? -1 : 1, isLow ? -1 : 1);
        }
        Kit.CloseButton(screen.Overlay, 990, 100);
        screen.Flash = Kit.Area(canvas, 0, 0, Canvas.Width, PhotoStage.Height, "Flash").Add<Image>();
        screen.Flash.IsRaycastTarget = false;
        screen.Flash.Object.SetActive(false);
        screen.DonePopup = PhotoDonePopup.Create(canvas);
    }

    private static void AddChoices(SceneObject canvas, PhotoShootScreen screen)
    {
        Kit.Sheet(canvas, PhotoStage.Height, Canvas.Height - PhotoStage.Height);
        var view = Kit.List(canvas, 0, 1256, Canvas.Width, Canvas.Height - 1256, "Choices");
        var grid = screen.ScrollGrid = Kit.Grid(view, PhotoShootScreen.Columns, new Vector2(37, 18));
        (grid.PaddingLeft, grid.PaddingRight, grid.PaddingTop, grid.PaddingBottom) = (32, 33, 20, 280);
        var templates = Kit.Area(canvas, 0, 0, PhotoChoice.Size, PhotoChoice.Size, "Templates");
        templates.SetActive(false);
        screen.ChoiceTemplate = PhotoChoice.Create(templates);

        var bar = screen.Pages = Kit.Fill(canvas, "Pages").Add<UberTabHandler>();
        for (var i = 0; i < s_pages.Length; i++)
            Kit.Tab(bar, 32 + 343 * i, 1168, 330, 84, s_pages[i], Kit.Area(canvas, 0, 0, 0, 0, s_pages[i]), isDefault: i == 1, look: "subtab");

        screen.Shutter = Kit.PictureButton(canvas, 922 - 113, 1772 - 113, 226, 226, "Shutter");
        Kit.Explain(screen.Shutter, "WardrobePhoto");
        Kit.Icon(screen.Shutter.ScaleParent!, 113, 113, 226, "round_cta");
        Kit.Icon(screen.Shutter.ScaleParent!, 113, 107, 138, "icon_camera");
    }
}
