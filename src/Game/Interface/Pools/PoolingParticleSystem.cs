using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>Lends copies of a particle effect. Each is free again as soon as its object is inactive.</summary>
public sealed class PoolingParticleSystem
{
    private readonly ParticleSystem m_template;
    private readonly List<ParticleSystem> m_pool = [];

    public PoolingParticleSystem(ParticleSystem template, int initialCount)
    {
        m_template = template;
        for (var i = 0; i < initialCount; i++)
            Make();
    }

    /// <summary>An inactive copy: place it, then activate it.</summary>
    public ParticleSystem GetParticleSystem()
    {
        foreach (var system in m_pool)
        {
            if (!system.Object.ActiveSelf)
                return system;
        }
        return Make();
    }

    /// <summary>A copy that already plays.</summary>
    public ParticleSystem SpawnParticleSystem()
    {
        var system = GetParticleSystem();
        system.Object.SetActive(true);
        return system;
    }

    public void StopAllParticleSystems()
    {
        foreach (var system in m_pool)
            system.Stop();
        foreach (var system in m_pool)
            system.Object.SetActive(false);
    }

    private ParticleSystem Make()
    {
        var system = m_template.Object.Clone(m_template.Object.Parent).Get<ParticleSystem>()!;
        system.Object.SetActive(false);
        m_pool.Add(system);
        return system;
    }
}
