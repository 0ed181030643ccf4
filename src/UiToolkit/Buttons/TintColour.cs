using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>The colour that a piece has on buttons of one type.</summary>
public readonly record struct TintColour(int ButtonType, Colour Colour);
