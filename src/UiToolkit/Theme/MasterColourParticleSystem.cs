using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Gives new particles a colour of the theme.</summary>
public sealed class MasterColourParticleSystem : MasterColourItem
{
    protected override void UpdateColour(Colour colour)
    {
        if (Get<ParticleSystem>() is { } target)
            target.StartColour = colour;
    }
}
