using CrumbClub.Engine;
using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Progression;

/// <summary>Golden paws rise around the cat as long as the power "Power Paws" runs.</summary>
public sealed class PowerPawsParticles : Component
{
    private const string c_skillID = "Skill_4";

    private BuffListener? m_buffListener;

    public ParticleSystem ParticleSystem { get; set; } = null!;

    public void StartParticles() => ParticleSystem.Play();

    public void StopParticles() => ParticleSystem.Stop();

    protected override void OnEnable()
    {
        m_buffListener = new BuffListener(c_skillID);
        m_buffListener.OnBuffAdded += StartParticles;
        m_buffListener.OnBuffRemoved += StopParticles;
    }

    protected override void OnDisable() => m_buffListener?.CleanUp();
}
