using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Tutorial;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    /// <summary>A window whose content scrolls downwards.</summary>
    public static ScrollView List(SceneObject parent, float x, float y, float width, float height, string name = "List")
    {
        var area = Area(parent, x, y, width, height, name);
        area.Add<RectMask>();
        return Scrolling(area);
    }

    /// <summary>Makes an area scroll downwards over a content that hangs on its upper edge.</summary>
    public static ScrollView Scrolling(SceneObject area)
    {
        area.Add<HitArea>();
        var content = Fill(area, "Content").Rect;
        (content.AnchorMin, content.Pivot) = (new Vector2(0, 1), new Vector2(0, 1));
        (content.SizeDelta, content.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
        var view = area.Add<ScrollView>();
        view.Content = content;
        area.Add<FocusScroller>().ScrollView = view;
        area.Add<TutorialScrollRectBlocker>();
        return view;
    }

    /// <summary>Rows of cells in a list, made only for what can be seen.</summary>
    public static ScrollGrid Grid(ScrollView view, int columns, Vector2 gaps)
    {
        var grid = view.Object.Add<ScrollGrid>();
        grid.ScrollRect = view;
        grid.ColumnProfiles = [new(0, [.. Enumerable.Repeat(new ScrollGrid.ColumnPreference(1), columns)])];
        grid.CellSpacing = gaps;
        view.Object.Add<ScrollGridDragListener>().SetScrollGrid(grid);
        return grid;
    }
}
