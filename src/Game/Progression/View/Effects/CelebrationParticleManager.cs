using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Confetti for a beaten rival.</summary>
public sealed class CelebrationParticleManager : Component
{
    private PoolingParticleSystem? m_competitionWinningParticlePool;

    public ParticleSystem CompetitionWinningParticle { get; set; } = null!;

    protected override void OnStart() =>
        m_competitionWinningParticlePool = new PoolingParticleSystem(CompetitionWinningParticle, 1);

    protected override void OnEnable()
    {
        App.GameEventManager.OnBossEnded += OnBossEnded;
        App.GameEventManager.OnModeChangeStarted += OnModeChangeStarted;
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnBossEnded -= OnBossEnded;
        App.GameEventManager.OnModeChangeStarted -= OnModeChangeStarted;
    }

    private void OnBossEnded(BossResult result)
    {
        if (result == BossResult.Won)
            m_competitionWinningParticlePool?.SpawnParticleSystem();
    }

    private void OnModeChangeStarted(ModeType mode, ModeType previous, LimitedTimeEvent? lte) =>
        m_competitionWinningParticlePool?.StopAllParticleSystems();
}
