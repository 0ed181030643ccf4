using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>An object shown in any of the states <paramref name="State"/>, but in none of <paramref name="ExplicitOff"/>.</summary>
public readonly record struct ToggleStateSet(
    SuperButtonVisual.SelectionState State, SuperButtonVisual.SelectionState ExplicitOff, SceneObject? Object);
