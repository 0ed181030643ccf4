using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Gives a sprite of the world a colour of the theme.</summary>
public sealed class MasterColourRenderer : MasterColourItem
{
    protected override void UpdateColour(Colour colour)
    {
        if (Get<SpriteRenderer>() is { } target)
            target.Colour = colour;
    }
}
