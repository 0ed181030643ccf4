using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>Counts what a run has earned so far.</summary>
public sealed class DailyDonutCounterUI : Component
{
    private const float c_popSeconds = 0.2f;

    private PoolingParticleSystem? m_particlePool;
    private double m_currentValue;

    public GameText CounterText { get; set; } = null!;

    /// <summary>Emits a burst whenever the count rises.</summary>
    public ParticleSystem Particles { get; set; } = null!;

    protected override void OnEnable()
    {
        App.GameEventManager.OnProgressionMade += OnProgressionMade;
        m_particlePool ??= new PoolingParticleSystem(Particles, 0);
        Show(0);
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnProgressionMade -= OnProgressionMade;
        m_particlePool?.StopAllParticleSystems();
    }

    private void OnProgressionMade(ProgressionData progression)
    {
        var value = progression.WorldProgression;
        if (value == m_currentValue)
            return;
        if (value > m_currentValue)
        {
            m_particlePool!.SpawnParticleSystem();
            Stage.Motions.Play(
                CounterText, c_popSeconds, way => CounterText.Transform.ScaleTo(1 + 0.2f * MathF.Sin(way * MathF.PI)));
        }

        Show(value);
    }

    private void Show(double value)
    {
        m_currentValue = value;
        CounterText.Text = RichTextIconFormatter.FormatCurrencyIconAtStartOfString(
            CurrencyType.Prestige, UtilStringFormator.FormatNumber(value));
    }
}
