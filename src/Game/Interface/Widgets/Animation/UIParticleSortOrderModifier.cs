using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Draws particles above a canvas.</summary>
public sealed class UIParticleSortOrderModifier : Component
{
    public Canvas? Canvas { get; set; }

    public ParticleSystem? Particles { get; set; }

    public int Offset { get; set; } = 1;

    protected override void OnWake()
    {
        if (Canvas != null && Particles != null)
            Particles.SortingOrder = Canvas.SortingOrder + Offset;
    }
}
