using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>
/// Sets a share by a knob on a track: drag it, press the track, or step with the arrow keys. The knob's centre moves
/// along the whole width of the slider's rectangle.
/// </summary>
public sealed class Slider : Selectable, IPotentialDragHandler, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    private const float c_keyStep = 0.05f;

    private float m_value;

    /// <summary>Raised with the new value while the player moves it.</summary>
    public event Action<float>? ValueChanged;

    /// <summary>Raised when the player lets go.</summary>
    public event Action? Released;

    /// <summary>Shown up to the knob.</summary>
    public Image? Fill { get; set; }

    public RectTransform? Knob { get; set; }

    /// <summary>From 0 to 1. Setting it raises no event.</summary>
    public float Value
    {
        get => m_value;
        set
        {
            m_value = Math.Clamp(value, 0, 1);
            if (Fill != null)
                Fill.FillAmount = m_value;
            if (Knob != null)
                Knob.AnchorMin = Knob.AnchorMax = new Vector2(m_value, 0.5f);
        }
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (pointer.Button == PointerButton.Left)
            Follow(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (pointer.Button == PointerButton.Left && CanInteract)
            Released?.Invoke();
    }

    /// <summary>Keeps a list below from taking the drag.</summary>
    public void OnPotentialDrag(PointerEvent pointer)
    {
    }

    public void OnBeginDrag(PointerEvent pointer) => Follow(pointer);

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    public void OnEndDrag(PointerEvent pointer) => Follow(pointer);

    public override bool OnMove(Vector2 direction)
    {
        if (direction.X == 0)
            return false;
        Choose(m_value + (direction.X * MathF.Sign(Transform.WorldScale.X) * c_keyStep));
        Released?.Invoke();
        return true;
    }

    private void Follow(PointerEvent pointer)
    {
        var area = Rect.Rect;
        if (area.Width > 0)
            Choose((Rect.WorldToLocal(pointer.PositionFor(Object)).X - area.X) / area.Width);
    }

    private void Choose(float value)
    {
        if (!CanInteract)
            return;
        var before = m_value;
        Value = value;
        if (m_value != before)
            ValueChanged?.Invoke(m_value);
    }
}
