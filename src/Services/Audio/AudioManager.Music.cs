namespace CrumbClub.Services;

// Controls the music: the area whose tune plays, the speed, and stings.
public sealed partial class AudioManager
{
    /// <summary>Begins the music at its beginning, whatever played before.</summary>
    public void StartMusic() => m_music?.Start();

    public void StopMusic() => m_music?.Stop();

    /// <summary>Changes to another area's tune at the next bar or beat.</summary>
    public void SetArea(string area)
    {
        if (m_music != null)
            m_music.Area = area;
    }

    /// <summary>From 0, slow, to 1, fast; 0.5 is the usual.</summary>
    public void SetSpeed(float speed)
    {
        if (m_music != null)
            m_music.Speed = speed;
    }

    /// <summary>Plays one of the <see cref="Stings"/> over the music, or an effect in its place while the music is off.</summary>
    public static void PlaySting(string name)
    {
        if (Instance is { m_music: { } music, HearsMusic: true })
            music.PlaySting(name);
        else
            PlayOneShot(Stings.EffectOf(name));
    }
}
