using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The play area: a press on it, or on the space bar while nothing covers it, is a bite.</summary>
public sealed class ClickerInput : Component, IPointerDownHandler
{
    /// <summary>Where a key bites; whatever covers this point keeps the keys to itself.</summary>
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
    }
}
