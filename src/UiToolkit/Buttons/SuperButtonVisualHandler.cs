using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>A part of a button's piece that follows how the button is used.</summary>
public abstract class SuperButtonVisualHandler : Component
{
    /// <param name="isImmediate">Whether to skip any movement, as when the button has just appeared.</param>
    public abstract void OnSelectionStateChanged(
        SuperButtonVisual.SelectionState state, int buttonType, bool isImmediate);
}
