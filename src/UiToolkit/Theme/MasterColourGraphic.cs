using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Gives an image or a label a colour of the theme.</summary>
public sealed class MasterColourGraphic : MasterColourItem
{
    protected override void UpdateColour(Colour colour)
    {
        if (Get<Graphic>() is { } target)
            target.Colour = colour;
    }
}
