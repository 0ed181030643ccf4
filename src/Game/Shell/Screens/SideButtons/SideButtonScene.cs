/*
 * Builds the permanent screen with a column at each side, on a canvas that fades while a bottom
 * sheet is open.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

public sealed class SideButtonScene : SceneBuilder
{
    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.SideButtons);
        canvas.Add<HidesBehindSheets>();
        var screen = root.AddScreen<SideButtonScreen>(SceneName.SideButtons, canvas);
        screen.IsPermanent = true;
        // The order must follow SideButtonScreen.Side, whose value AddButton uses as the index.
        screen.ParentObjects = [Column(canvas, 16, "Left"), Column(canvas, 924, "Right")];
    }

    private static SceneObject Column(SceneObject canvas, float x, string name)
    {
        var column = Kit.Area(canvas, x, 338, 140, 640, name);
        column.Add<VerticalLayoutGroup>().Spacing = 20;
        return column;
    }
}
