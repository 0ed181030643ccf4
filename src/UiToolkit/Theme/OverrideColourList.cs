namespace CrumbClub.UiToolkit;

/// <summary>Colours that replace some of the theme's while their set is active.</summary>
public sealed record OverrideColourList(string Name, IReadOnlyList<MasterColour> Colours);
