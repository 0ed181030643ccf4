using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Tutorial;

/// <summary>Lies above a button that something else covers, and hands presses on to it.</summary>
internal sealed class ButtonStandIn : Button
{
    public UberButton? Button { get; set; }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Button?.OnPointerDown(pointer);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        Button?.OnPointerUp(pointer);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Clicked += PressButton;
    }

    protected override void OnDisable()
    {
        Clicked -= PressButton;
        base.OnDisable();
    }

    private void PressButton() => Button?.Button.Press();
}
