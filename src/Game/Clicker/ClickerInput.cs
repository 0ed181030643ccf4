using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>
/// The play area: every press on it is a bite, and so are space and enter. While something covers the cat, these keys
/// move the focus there.
/// </summary>
public sealed class ClickerInput : Component, IPointerDownHandler
{
    /// <summary>World position of a bite made by a key.</summary>
    private static readonly Vector2 s_face = new(0, 0.2f);

    public void OnPointerDown(PointerEvent pointer) => App.GameEventManager.PlayerClicked(pointer.Position);

    protected override void OnUpdate()
    {
        var input = Stage.Input;
        if (input.Focus.IsVisible || !(input.WasPressed(Key.Space) || input.WasPressed(Key.Enter)))
            return;
        var face = GameCamera.Instance?.Camera?.WorldToCanvas(s_face) ?? Vector2.Zero;
        if (input.HitTest(face) == Object)
            App.GameEventManager.PlayerClicked(face);
        else
            input.Focus.Show();
    }
}
