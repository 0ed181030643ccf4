using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Rains confetti as long as the power "Paw Party" runs.</summary>
public sealed class PartyTimeParticles : Component
{
    private const string c_skillID = "Skill_1";

    public ParticleSystem ParticleSystem { get; set; } = null!;

    public void StartParticles() => ParticleSystem.Play();

    public void StopParticles() => ParticleSystem.Stop();

    protected override void OnEnable()
    {
        App.GameEventManager.OnBuffAdded += OnBuffAdded;
        App.GameEventManager.OnBuffRemoved += OnBuffRemoved;
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnBuffAdded -= OnBuffAdded;
        App.GameEventManager.OnBuffRemoved -= OnBuffRemoved;
    }

    private void OnBuffAdded(Buff buff)
    {
        if (buff.ID == c_skillID)
            StartParticles();
    }

    private void OnBuffRemoved(Buff buff)
    {
        if (buff.ID == c_skillID)
            StopParticles();
    }
}
