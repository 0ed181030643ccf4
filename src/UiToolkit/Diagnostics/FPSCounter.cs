using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Writes on the label of its object how many frames a second there are.</summary>
public sealed class FPSCounter : Component
{
    private double m_periodStart;
    private double m_periodEnd;
    private int m_frames;

    /// <summary>Seconds that are counted together.</summary>
    public float UpdateFrequency { get; set; } = 0.5f;

    public bool IsEnabled => Object.ActiveSelf;

    public void ToggleDisplay(bool value) => Object.SetActive(value);

    protected override void OnEnable()
    {
        m_periodStart = Stage.Clock.Seconds;
        m_periodEnd = m_periodStart + UpdateFrequency;
        m_frames = 0;
    }

    protected override void OnUpdate()
    {
        m_frames++;
        var now = Stage.Clock.Seconds;
        if (now < m_periodEnd || now <= m_periodStart)
            return;
        Get<SmartText>()?.Text = StringUtils.Format("{0:f2} fps", m_frames / (now - m_periodStart));
        // A long frame ends several periods at once.
        if (UpdateFrequency > 0)
            m_periodEnd += Math.Ceiling((now - m_periodEnd) / UpdateFrequency) * UpdateFrequency;
        m_periodStart = now;
        m_frames = 0;
    }
}
