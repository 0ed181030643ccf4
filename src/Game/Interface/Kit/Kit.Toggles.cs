using CrumbClub.Engine;
using CrumbClub.Game.Tutorial;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    /// <summary>
    /// A capsule that stays pressed, such as a filter, for whatever picture is placed on it. Those of a group, which can be
    /// added to any object, take turns.
    /// </summary>
    public static SuperToggle PictureToggle(
        SceneObject parent, float x, float y, float width, float height, string name, SuperToggleGroup? group = null)
    {
        var area = Area(parent, x, y, width, height, name);
        area.Add<HitArea>();
        var toggle = area.Add<SuperToggle>();
        toggle.Config = ToggleLook.Config;
        toggle.Group = group;
        toggle.CanTurn = TutorialManager.IsFree;
        toggle.Clicked += static () => AudioManager.PlayOneShot(c_tabSound);
        area.Add<FocusRing>();
        return toggle;
    }

    /// <summary>A small square with a number, yellow while it is on.</summary>
    public static SuperToggle NumberToggle(
        SceneObject parent, float x, float y, float width, float height, int number, SuperToggleGroup? group = null)
    {
        var toggle = PictureToggle(parent, x, y, width, height, $"Choice{number}", group);
        toggle.Type = ToggleLook.Slot;
        toggle.SetContent(new SuperButtonText(UtilStringFormator.FormatNumber(number)));
        return toggle;
    }

    /// <summary>A drawing that stretches, as large as its parent.</summary>
    internal static Image Ground(SceneObject parent, string name) => Dress(Fill(parent, name), name);
}
