using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.UiToolkit;
using State = CrumbClub.UiToolkit.SuperButtonVisual.SelectionState;

namespace CrumbClub.Game.Interface;

/// <summary>Keeps the pieces that all toggles of the game are put together from, beside the pool that copies them.</summary>
internal sealed class ToggleLook : Component
{
    /// <summary>The type of toggles that are small squares, not capsules.</summary>
    public const int Slot = 8;

    private const State c_any = (State)~0;
    private const float c_size = 60;

    private SuperButtonConfig? m_config;

    public static SuperButtonConfig Config
    {
        get
        {
            var pool = ObjectPoolManager.Instance.Object;
            return (pool.Get<ToggleLook>() ?? pool.Add<ToggleLook>()).Shared;
        }
    }

    private SuperButtonConfig Shared => m_config ??= new SuperButtonConfig
    {
        SortedVisuals = [NewGround("subtab", ~(1 << Slot)), NewGround("slot", 1 << Slot), NewNumber()]
    };

    private SuperButtonVisual NewGround(string drawing, int types)
    {
        var piece = NewPiece("Ground", out var states);
        piece.ButtonTypeMask = types;
        var closed = Kit.Ground(piece.Object, $"{drawing}_closed");
        ShowByState(states, closed.Object, Kit.Ground(piece.Object, $"{drawing}_open").Object);
        var tint = piece.Object.Add<ButtonTypeGraphicTintVisual>();
        tint.Graphics.Add(closed);
        tint.ButtonTypeColourSet.Add(new TintColour(SuperButtonType.Default, Colour.White));
        tint.HandleDisabledColour = true;
        tint.DisabledColour = KitColours.Disabled;
        return piece;
    }

    private SuperButtonVisual NewNumber()
    {
        var piece = NewPiece("Number", out _);
        var label = Kit.Label(piece.Object, 0, 0, c_size, c_size, TextLook.Bold(42));
        label.Rect.Stretch(0, 4, 0, 0);
        piece.Object.Add<SuperButtonTextHandler>().Text = label;
        return piece;
    }

    private static void ShowByState(ButtonStateToggleVisual states, SceneObject closed, SceneObject open) =>
        states.ToggleStateSet.AddRange(
        [
            new ToggleStateSet(c_any, State.ToggleOn, closed),
            new ToggleStateSet(State.ToggleOn, State.None, open)
        ]);

    private SuperButtonVisual NewPiece(string name, out ButtonStateToggleVisual states)
    {
        var piece = new SceneObject(name, Object, hasArea: true);
        piece.SetActive(false);
        piece.Rect.Stretch();
        states = piece.Add<ButtonStateToggleVisual>();
        return piece.Add<SuperButtonVisual>();
    }
}
