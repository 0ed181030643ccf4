/*
 * Assembles the popup's panel, a clipped two-column list that scrolls, and one hidden button as a
 * pattern. LanguagePickerPopup clones that button into the list for each language when it wakes,
 * so this code makes no language buttons itself.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>Builds the language picker for a screen that has a button for it.</summary>
internal static class LanguagePicker
{
    private const float c_width = 720;
    private const float c_height = 560;
    private const float c_gap = 24;
    private const int c_columns = 2;

    /// <summary>
    /// Two cells and the gap fill the width exactly: (720 - 24) / 2 = 348.
    /// </summary>
    private static readonly Vector2 s_button = new((c_width - c_gap) / c_columns, 116);

    public static LanguagePickerPopup Create(SceneObject canvas)
    {
        var (picker, panel) = NestedPopup.CreateOnPanel<LanguagePickerPopup>(canvas, 140, 530, 800, 700, header: "");
        var window = Kit.Area(panel, 40, 92, c_width, c_height, "Languages");
        window.Add<RectMask>();
        window.Add<HitArea>();
        var list = Kit.Area(window, 0, 0, c_width, c_height, "List");
        var grid = list.Add<GridLayoutGroup>();
        grid.CellSize = s_button;
        grid.Spacing = new Vector2(c_gap, c_gap);
        grid.Columns = c_columns;
        grid.Padding = new Padding(0, 0, 12, 12);
        list.Add<ContentSizeFitter>().VerticalFit = SizeFit.PreferredSize;

        // A child of the panel and not of the list, so the grid leaves no cell for it.
        var template = Kit.Button(panel, 0, 0, s_button.X, s_button.Y);
        var mark = Kit.Icon(template.ScaleParent!, s_button.X - 40, s_button.Y / 2 - 6, 50, "icon_check").Object;
        // The popup finds the mark in each clone by this name.
        mark.Name = LanguagePickerPopup.Mark;
        mark.SetActive(false);
        template.Object.SetActive(false);

        // OnWake needs the template and the list, so both must be set before the popup wakes.
        picker.LanguageButtonTemplate = template;
        picker.ScrollView = window.Add<ScrollView>();
        window.Add<FocusScroller>().ScrollView = picker.ScrollView;
        picker.ScrollView.Content = list.Rect;
        picker.ScrollContentParent = list.Rect;
        return picker;
    }
}
