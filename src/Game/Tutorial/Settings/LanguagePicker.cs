using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Tutorial;

/// <summary>Builds the language picker for a screen that has a button for it.</summary>
internal static class LanguagePicker
{
    private const float c_width = 640;
    private const float c_buttonHeight = 116;

    public static LanguagePickerPopup Create(SceneObject canvas)
    {
        var popup = Kit.Popup(canvas, 180, 590, 720, 580, header: "");
        var window = Kit.Area(popup.Panel, 40, 92, c_width, 440, "Languages");
        window.Add<RectMask>();
        window.Add<HitArea>();
        var list = Kit.Area(window, 0, 0, c_width, 440, "List");
        var grid = list.Add<GridLayoutGroup>();
        grid.CellSize = new Vector2(c_width, c_buttonHeight);
        grid.Spacing = new Vector2(0, 24);
        grid.Columns = 1;
        grid.Padding = new Padding(0, 0, 12, 12);
        list.Add<ContentSizeFitter>().VerticalFit = SizeFit.PreferredSize;

        var template = Kit.Button(popup.Panel, 0, 0, c_width, c_buttonHeight);
        template.Object.SetActive(false);

        var picker = popup.Root.Parent!.Add<LanguagePickerPopup>();
        picker.IsClosable = true;
        picker.Parent = popup.Root;
        picker.HeaderText = popup.Header;
        picker.LanguageButtonTemplate = template;
        picker.ScrollView = window.Add<ScrollView>();
        picker.ScrollView.Content = list.Rect;
        picker.ScrollContentParent = list.Rect;
        popup.Root.SetActive(false);
        return picker;
    }
}
