namespace CrumbClub.Engine;

/// <summary>A clip on its way, fading in over whatever played before.</summary>
internal record struct PlayingClip(BoundClip Clip, float FadeSeconds)
{
    public float Time;

    /// <summary>The clip's time before the last step.</summary>
    private float m_since;

    public float Weight = FadeSeconds <= 0 ? 1 : 0;

    public readonly bool IsOver => !Clip.Clip.Loops && Time >= Clip.Clip.Length;

    public readonly void Apply(Pose pose, bool wholeBody)
    {
        Clip.Apply(pose, Time, Weight, wholeBody);
        // A switch such as a blink can be on for less than one long step, and must be shown nevertheless.
        if (Clip.Clip.Loops && Weight >= 0.5f)
            Clip.ApplyPassedSwitch(pose, m_since, Time);
    }

    public void Step(float seconds)
    {
        m_since = Time;
        Time += seconds;
        if (Clip.Clip.Loops && Clip.Clip.Length > 0)
            Time %= Clip.Clip.Length;
        if (Weight < 1)
            Weight = Math.Min(Weight + seconds / FadeSeconds, 1);
    }
}
