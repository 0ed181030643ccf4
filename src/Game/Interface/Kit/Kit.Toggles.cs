using CrumbClub.Engine;
using CrumbClub.Game.Tutorial;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

public static partial class Kit
{
    /// <summary>
    /// A capsule with a text of the game that stays pressed, such as a filter. Those of a group, which can be added to any
    /// object, take turns.
    /// </summary>
    public static SuperToggle Toggle(
        SceneObject parent, float x, float y, float width, float height, string text, SuperToggleGroup? group = null)
    {
        var toggle = BareToggle(parent, x, y, width, height, text, group);
        toggle.SetContent(new ToggleText(text));
        return toggle;
    }

    /// <summary>The same with a drawing of the interface, such as "icon_star".</summary>
    public static SuperToggle IconToggle(
        SceneObject parent, float x, float y, float width, float height, string icon, SuperToggleGroup? group = null)
    {
        var toggle = BareToggle(parent, x, y, width, height, icon, group);
        toggle.SetContent(new SuperButtonImage(SpriteFor($"ui/{icon}", height, height)));
        return toggle;
    }

    /// <summary>The same without anything on it, for whatever picture is placed there.</summary>
    public static SuperToggle PictureToggle(
        SceneObject parent, float x, float y, float width, float height, string name, SuperToggleGroup? group = null) =>
        BareToggle(parent, x, y, width, height, name, group);

    /// <summary>A small square with a number, yellow while it is on.</summary>
    public static SuperToggle NumberToggle(
        SceneObject parent, float x, float y, float width, float height, int number, SuperToggleGroup? group = null)
    {
        var toggle = BareToggle(parent, x, y, width, height, $"Choice{number}", group);
        toggle.Type = ToggleLook.Slot;
        toggle.SetContent(new SuperButtonText(UtilStringFormator.FormatNumber(number)));
        return toggle;
    }

    /// <summary>A drawing that stretches, as large as its parent.</summary>
    internal static Image Ground(SceneObject parent, string name) => Dress(Fill(parent, name), name);

    private static SuperToggle BareToggle(
        SceneObject parent, float x, float y, float width, float height, string name, SuperToggleGroup? group)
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
}
