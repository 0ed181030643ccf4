using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Gives something in the world a colour of the theme.</summary>
public sealed class MasterColourRenderer : MasterColourItem
{
    protected override void UpdateColour(Colour colour)
    {
        if (Get<WorldVisual>() is { } target)
            target.Colour = colour;
    }
}
