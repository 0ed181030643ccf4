namespace CrumbClub.Engine;

/// <summary>One thing that can be heard: its samples and how often it may sound at once.</summary>
internal sealed class Sound(SoundBus bus)
{
    private volatile PackedSamples? m_samples;

    public SoundBus Bus { get; } = bus;

    /// <summary>How many of it may sound together; one more makes the oldest leave.</summary>
    public int AtOnce { get; init; } = 4;

    /// <summary>Seconds that must lie between two starts; a start that comes earlier is not heard.</summary>
    public float Gap { get; init; } = 0.03f;

    /// <summary>How far each start may stray from the written pitch and loudness, as a share of them.</summary>
    public float Vary { get; init; }

    /// <summary>Null until the sound has been rendered.</summary>
    public PackedSamples? Samples
    {
        get => m_samples;
        set => m_samples = value;
    }
}
