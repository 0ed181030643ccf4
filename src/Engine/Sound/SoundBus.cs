namespace CrumbClub.Engine;

/// <summary>A group of sounds that is turned up, down or off together. A bus also obeys the buses above it.</summary>
public sealed class SoundBus
{
    private readonly SoundBus? m_parent;
    private volatile float m_volume = 1;
    private volatile bool m_muted;
    private float m_ownGain = 1;

    internal SoundBus(SoundBus? parent) => m_parent = parent;

    /// <summary>Linear gain, from 0 (silent) to 1.</summary>
    public float Volume
    {
        get => m_volume;
        set => m_volume = Math.Clamp(value, 0, 1);
    }

    public bool Muted
    {
        get => m_muted;
        set => m_muted = value;
    }

    /// <summary>Gain at the start and at the end of the stretch being mixed, with all buses above counted in.</summary>
    internal float GainBefore { get; private set; } = 1;

    internal float GainAfter { get; private set; } = 1;

    /// <summary>Moves the gain towards the set volume, by a step at most. Advance the buses above first.</summary>
    internal void Advance(float largestStep)
    {
        var wished = m_muted ? 0 : m_volume;
        GainBefore = m_ownGain * (m_parent?.GainBefore ?? 1);
        m_ownGain += Math.Clamp(wished - m_ownGain, -largestStep, largestStep);
        GainAfter = m_ownGain * (m_parent?.GainAfter ?? 1);
    }
}
