namespace CrumbClub.Engine;

/// <summary>The handle of a looping sound, to change it while it plays and to stop it.</summary>
public sealed class PlayingSound
{
    private volatile float m_volume = 1;
    private volatile float m_pitch = 1;
    private volatile float m_fadeOut = -1;
    private volatile bool m_ended;

    /// <summary>True until the last of its fade-out has been heard.</summary>
    public bool IsPlaying => !m_ended;

    /// <summary>Linear gain, from 0 to 1.</summary>
    public float Volume
    {
        get => m_volume;
        set => m_volume = Math.Clamp(value, 0, 1);
    }

    /// <summary>Speed and pitch together: 2 is an octave up and twice as fast.</summary>
    public float Pitch
    {
        get => m_pitch;
        set => m_pitch = Math.Clamp(value, 0.25f, 4);
    }

    internal float FadeOutSeconds => m_fadeOut;

    /// <summary>Fades the sound out; 0 ends it as fast as it can without a click.</summary>
    public void Stop(float fadeOutSeconds = 0.4f) => m_fadeOut = Math.Max(0, fadeOutSeconds);

    internal void End() => m_ended = true;
}
