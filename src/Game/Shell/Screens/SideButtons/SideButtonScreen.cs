using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

/// <summary>Two columns at the sides, into which other screens put their buttons.</summary>
public sealed class SideButtonScreen : ScreenBase
{
    private readonly List<SceneObject> m_buttons = [];

    public enum Side
    {
        Left,
        Right,
    }

    public static SideButtonScreen? Instance => ScreenInstance<SideButtonScreen>.Current;

    /// <summary>The columns by side.</summary>
    public SceneObject[] ParentObjects { get; set; } = [];

    public void AddButton(SceneObject button, Side side, bool forceToTop)
    {
        button.SetParent(ParentObjects[(int)side], keepWorldPlace: false);
        m_buttons.Add(button);
        if (forceToTop)
            UtilUI.SetSceneObjectAsFirstChild(button);
    }

    /// <summary>Without a new parent the button stays where it is.</summary>
    public void RemoveButton(SceneObject? button, SceneObject? newParent)
    {
        if (button is null)
            return;
        m_buttons.Remove(button);
        if (newParent is not null)
            button.SetParent(newParent, keepWorldPlace: false);
    }

    protected override void OnWake() => ScreenInstance<SideButtonScreen>.Set(this);
}
