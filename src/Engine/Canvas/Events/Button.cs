namespace CrumbClub.Engine;

/// <summary>A control that does something when it is clicked, or confirmed by key.</summary>
public class Button : Selectable, IPointerClickHandler, ISubmitHandler
{
    public event Action? Clicked;

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left)
            Press();
    }

    public virtual void OnSubmit() => Press();

    /// <summary>Clicks the button, if the player could.</summary>
    public void Press()
    {
        if (IsActiveAndEnabled && CanInteract)
            Clicked?.Invoke();
    }
}
