using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>A component of a <see cref="SuperButtonVisual"/> that reacts to the button's state.</summary>
public abstract class SuperButtonVisualHandler : Component
{
    /// <param name="isImmediate">Whether to skip any movement, as when the button has just appeared.</param>
    public abstract void OnSelectionStateChanged(
        SuperButtonVisual.SelectionState state, int buttonType, bool isImmediate);
}
