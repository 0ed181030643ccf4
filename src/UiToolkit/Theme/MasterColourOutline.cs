using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Gives the dark edge of a label a colour of the theme.</summary>
public sealed class MasterColourOutline : MasterColourItem
{
    protected override void UpdateColour(Colour colour)
    {
        if (Get<SmartText>() is { } target)
            target.Outline = colour;
    }
}
