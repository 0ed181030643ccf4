using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Progression;

/// <summary>A small burst wherever the player presses, with paws while the power "Power Paws" runs.</summary>
public sealed class InputVFX : Component
{
    private const string c_skillID = "Skill_4";
    private const int c_burstsMadeInAdvance = 5;

    private PoolingParticleSystem? m_poolingParticleSystem;
    private PoolingParticleSystem? m_poolingParticleSystemSkill;
    private BuffListener? m_buffListener;

    public ParticleSystem InputParticleSystem { get; set; } = null!;

    public ParticleSystem InputParticleSystemSkill { get; set; } = null!;

    public void PlayerTouchedScreen(PointerPress touch)
    {
        var pool = m_buffListener is { BuffIsActive: true } ? m_poolingParticleSystemSkill : m_poolingParticleSystem;
        var burst = pool!.GetParticleSystem();
        burst.Transform.Position = touch.Position;
        burst.Object.SetActive(true);
    }

    protected override void OnEnable() => m_buffListener = new BuffListener(c_skillID);

    protected override void OnDisable() => m_buffListener?.CleanUp();

    protected override void OnStart()
    {
        m_poolingParticleSystem = new PoolingParticleSystem(InputParticleSystem, c_burstsMadeInAdvance);
        m_poolingParticleSystemSkill = new PoolingParticleSystem(InputParticleSystemSkill, c_burstsMadeInAdvance);
    }

    protected override void OnUpdate()
    {
        var presses = Stage.Input.Presses;
        for (var i = 0; i < presses.Count; i++)
            PlayerTouchedScreen(presses[i]);
    }
}
