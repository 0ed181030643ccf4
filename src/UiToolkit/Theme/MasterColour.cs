using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>A colour of the theme.</summary>
/// <param name="OverrideAlpha">Whether its alpha replaces that of what it colours.</param>
public readonly record struct MasterColour(string Key, Colour Colour, bool OverrideAlpha = true)
{
    public override string ToString() => Key;
}
