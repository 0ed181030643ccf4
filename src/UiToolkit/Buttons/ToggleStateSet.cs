using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Something that is shown in any of the first states, unless the button is in one of the second, too.</summary>
public readonly record struct ToggleStateSet(
    SuperButtonVisual.SelectionState State, SuperButtonVisual.SelectionState ExplicitOff, SceneObject? Object);
