using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.CatStudio;

/// <summary>A button that does what a key does, and names it.</summary>
internal static class KeyButton
{
    public static UberButton Add(SceneObject parent, float x, float y, float width, string text, Key key, string keyName, ButtonState state = ButtonState.Standard)
    {
        var button = Kit.Button(parent, x, y, width, 120, state: state);
        button.SetTextDirectly(text);
        button.SetSecondaryTextDirectly(keyName);
        button.OnButtonPressed += () =>
        {
            parent.Stage.Input.Feed(new WindowEvent(WindowEventKind.KeyDown) { Key = key });
            parent.Stage.Input.Feed(new WindowEvent(WindowEventKind.KeyUp) { Key = key });
        };
        return button;
    }
}
