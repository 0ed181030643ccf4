using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Hearts over a hired cat as long as the power "Group Hug" runs.</summary>
public sealed class FanHeartVFX : Component
{
    private const string c_skillID = "Skill_6";

    private BuffListener? m_buffListener;

    public ParticleSystem ParticleSystem { get; set; } = null!;

    public CatVisualSetup CatVisualSetup { get; set; } = null!;

    public void StartParticles() => ParticleSystem.Play();

    public void StopParticles() => ParticleSystem.Stop();

    protected override void OnEnable()
    {
        if (App.Instance is not null)
        {
            m_buffListener = new BuffListener(c_skillID);
            m_buffListener.OnBuffAdded += StartParticles;
            m_buffListener.OnBuffRemoved += StopParticles;
        }
        if (CatVisualSetup.SortingLayerName is { Length: > 0 } row)
            ParticleSystem.SortingLayer = row;
    }

    protected override void OnDisable()
    {
        if (App.Instance is not null)
            m_buffListener?.CleanUp();
    }
}
