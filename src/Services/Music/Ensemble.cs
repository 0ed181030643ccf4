namespace CrumbClub.Services;

/// <summary>Mixes all sounding notes and their reverb.</summary>
internal sealed class Ensemble
{
    /// <summary>Keeps the music quieter than the sound effects.</summary>
    private const float c_level = 0.5f;

    private const int c_mostVoices = 48;

    private readonly Voice[] m_voices = [.. Enumerable.Range(0, c_mostVoices).Select(static _ => new Voice())];
    private readonly Room m_room = new();
    private readonly float[] m_left = new float[Voice.Block];
    private readonly float[] m_right = new float[Voice.Block];
    private readonly float[] m_sent = new float[Voice.Block];

    public ReadOnlySpan<float> Left => m_left;

    public ReadOnlySpan<float> Right => m_right;

    public void Play(in Note note, float seconds, float gain, bool isSting) =>
        FindVoice().Start(note, seconds, gain * c_level, isSting);

    /// <summary>Releases the notes of the music, but not those of a sting.</summary>
    public void ReleaseMusic()
    {
        foreach (var voice in m_voices)
        {
            if (!voice.IsSting)
                voice.Release();
        }
    }

    /// <summary>Makes the next <see cref="Left"/> and <see cref="Right"/>.</summary>
    public void MakeBlock(float musicGain)
    {
        Array.Clear(m_left);
        Array.Clear(m_right);
        Array.Clear(m_sent);
        foreach (var voice in m_voices)
        {
            if (!voice.IsFree)
                voice.AddTo(m_left, m_right, m_sent, voice.IsSting ? 1 : musicGain);
        }
        m_room.AddTo(m_left, m_right, m_sent);
    }

    public void Silence()
    {
        foreach (var voice in m_voices)
            voice.Free();
    }

    /// <summary>A free voice, or the one that has sounded longest.</summary>
    private Voice FindVoice()
    {
        var oldest = m_voices[0];
        foreach (var voice in m_voices)
        {
            if (voice.IsFree)
                return voice;
            if (voice.Age > oldest.Age)
                oldest = voice;
        }
        return oldest;
    }
}
