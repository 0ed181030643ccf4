namespace CrumbClub.Engine;

/// <summary>A clip on its way, fading in over whatever played before.</summary>
internal record struct PlayingClip(BoundClip Clip, float FadeSeconds)
{
    public float Time;

    public float Weight = FadeSeconds <= 0 ? 1 : 0;

    public readonly bool IsOver => !Clip.Clip.Loops && Time >= Clip.Clip.Length;

    public void Step(float seconds)
    {
        Time += seconds;
        if (Clip.Clip.Loops && Clip.Clip.Length > 0)
            Time %= Clip.Clip.Length;
        if (Weight < 1)
            Weight = Math.Min(Weight + seconds / FadeSeconds, 1);
    }
}
