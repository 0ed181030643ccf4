using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>A burst for every bite of the player's cat.</summary>
public sealed class ProgressionTapParticles : Component
{
    private const int c_burstsMadeInAdvance = 5;

    private PoolingParticleSystem? m_particlePool;

    public ParticleSystem ParticleSystem { get; set; } = null!;

    public void SpawnParticle() => m_particlePool?.SpawnParticleSystem();

    protected override void OnStart() => m_particlePool = new PoolingParticleSystem(ParticleSystem, c_burstsMadeInAdvance);

    protected override void OnEnable() => App.GameEventManager.OnGenerated += OnGenerated;

    protected override void OnDisable() => App.GameEventManager.OnGenerated -= OnGenerated;

    private void OnGenerated(BaseGenerator generator, bool isCrit, double multiplier, GenerateType generateType)
    {
        if (generator is ClickerBaseGenerator && generateType == GenerateType.Basic)
            SpawnParticle();
    }
}
