using CrumbClub.Engine;

namespace CrumbClub.Game.Progression;

/// <summary>Copies of one effect. A copy is free as soon as its object sleeps, which effects see to when they end.</summary>
public sealed class PoolingParticleSystem
{
    private readonly ParticleSystem m_template;
    private readonly List<ParticleSystem> m_pool = [];

    public PoolingParticleSystem(ParticleSystem template, int initialCount)
    {
        m_template = template;
        for (var i = 0; i < initialCount; i++)
            Create();
    }

    /// <summary>A sleeping effect, to be placed and then woken.</summary>
    public ParticleSystem GetParticleSystem()
    {
        foreach (var particles in m_pool)
        {
            if (!particles.Object.ActiveSelf)
                return particles;
        }
        return Create();
    }

    /// <summary>Starts an effect where the template stands.</summary>
    public ParticleSystem SpawnParticleSystem()
    {
        var particles = GetParticleSystem();
        particles.Object.SetActive(true);
        return particles;
    }

    public void StopAllParticleSystems()
    {
        foreach (var particles in m_pool)
            particles.Stop();
        foreach (var particles in m_pool)
            particles.Object.SetActive(false);
    }

    private ParticleSystem Create()
    {
        var copy = m_template.Object.Clone(m_template.Object.Parent);
        copy.SetActive(false);
        var particles = copy.Get<ParticleSystem>()!;
        m_pool.Add(particles);
        return particles;
    }
}
