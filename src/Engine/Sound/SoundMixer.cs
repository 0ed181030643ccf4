namespace CrumbClub.Engine;

/// <summary>Adds all playing sounds into one stereo stream. Knows no device: whoever calls <see cref="Mix"/> gets the samples.</summary>
internal sealed class SoundMixer
{
    public const int SampleRate = 32000;
    public const float ShortestFade = 0.012f;

    /// <summary>The fastest change of a volume or pitch that is heard as a change and not as a click.</summary>
    public const float GlidePerFrame = 1 / (0.03f * SampleRate);

    private const int c_stretch = 256;
    private const int c_mostSounding = 16;
    private const int c_spareForLeaving = 8;
    private const float c_limitFrom = 0.7f;

    private readonly Voice[] m_voices = new Voice[c_mostSounding + c_spareForLeaving];
    private readonly Lock m_gate = new();
    private readonly List<SoundBus> m_newBuses = [];
    private readonly List<SoundBus> m_buses = new(16);
    private readonly List<(ISoundSource Source, SoundBus Bus)> m_newSources = [];
    private readonly List<(ISoundSource Source, SoundBus Bus)> m_sources = [];
    private readonly float[] m_made = new float[c_stretch * 2];
    private List<Start> m_requested = new(64);
    private List<Start> m_starting = new(64);
    private long m_now;

    private readonly record struct Start(Sound Sound, PlayingSound? Handle, float Pitch, float Volume, float FadeIn);

    /// <summary>How many voices sound, those that fade out not counted.</summary>
    public int Sounding
    {
        get
        {
            var count = 0;
            foreach (ref readonly var voice in m_voices.AsSpan())
                count += voice.IsFree || voice.IsLeaving ? 0 : 1;
            return count;
        }
    }

    public SoundBus AddBus(SoundBus? parent)
    {
        var bus = new SoundBus(parent);
        lock (m_gate)
            m_newBuses.Add(bus);
        return bus;
    }

    public void Add(ISoundSource source, SoundBus bus)
    {
        lock (m_gate)
            m_newSources.Add((source, bus));
    }

    /// <summary>Starts a sound with the next stretch; with a handle it loops.</summary>
    public void Play(Sound sound, PlayingSound? handle = null, float pitch = 1, float volume = 1, float fadeIn = 0)
    {
        lock (m_gate)
            m_requested.Add(new Start(sound, handle, pitch, volume, fadeIn));
    }

    /// <summary>Fills the span with the next samples, left and right in turn. Unless it is heard, sources only skip.</summary>
    public void Mix(Span<float> output, bool isHeard = true)
    {
        TakeRequests();
        output.Clear();
        while (output.Length > 0)
        {
            var stretch = output[..Math.Min(output.Length, c_stretch * 2)];
            output = output[stretch.Length..];
            foreach (var bus in m_buses)
                bus.Advance(stretch.Length / 2 * GlidePerFrame);
            foreach (ref var voice in m_voices.AsSpan())
            {
                if (!voice.IsFree)
                    voice.AddTo(stretch);
            }
            foreach (var (source, bus) in m_sources)
                Add(source, bus, stretch, isHeard);
            Limit(stretch);
            m_now += stretch.Length / 2;
        }
    }

    private void Add(ISoundSource source, SoundBus bus, Span<float> mix, bool isHeard)
    {
        var (gain, gainAfter) = (bus.GainBefore, bus.GainAfter);
        if (!isHeard || (gain <= 0 && gainAfter <= 0))
        {
            source.Skip();
            return;
        }
        var made = m_made.AsSpan(0, mix.Length);
        source.Fill(made);
        var step = (gainAfter - gain) / (mix.Length / 2);
        for (var i = 0; i < mix.Length; i += 2, gain += step)
        {
            mix[i] += made[i] * gain;
            mix[i + 1] += made[i + 1] * gain;
        }
    }

    private void TakeRequests()
    {
        lock (m_gate)
        {
            (m_requested, m_starting) = (m_starting, m_requested);
            m_buses.AddRange(m_newBuses);
            m_newBuses.Clear();
            m_sources.AddRange(m_newSources);
            m_newSources.Clear();
        }
        foreach (var start in m_starting)
            Begin(start);
        m_starting.Clear();
    }

    private void Begin(in Start start)
    {
        if (start.Handle == null && !MakeRoomFor(start.Sound))
            return;
        if (Sounding >= c_mostSounding)
            DismissOldest(null);

        ref var voice = ref FindPlace();
        if (!voice.IsFree)
            voice.Free();
        voice = new Voice
        {
            Sound = start.Sound,
            Handle = start.Handle,
            StartedAt = m_now,
            Pitch = start.Pitch,
            Volume = start.Handle?.Volume ?? start.Volume,
            Fade = start.Handle == null ? 1 : 0,
            FadePerFrame = 1 / (Math.Max(start.FadeIn, ShortestFade) * SampleRate),
        };
    }

    /// <summary>Keeps a sound from piling up on itself. False when it has only just started.</summary>
    private bool MakeRoomFor(Sound sound)
    {
        var same = 0;
        foreach (ref readonly var voice in m_voices.AsSpan())
        {
            if (voice.Sound != sound || voice.IsLeaving)
                continue;
            if (m_now - voice.StartedAt < sound.Gap * SampleRate)
                return false;
            same++;
        }
        if (same >= sound.AtOnce)
            DismissOldest(sound);
        return true;
    }

    private void DismissOldest(Sound? among)
    {
        var oldest = -1;
        for (var i = 0; i < m_voices.Length; i++)
        {
            ref readonly var voice = ref m_voices[i];
            if (voice.IsFree || voice.IsLeaving || voice.Handle != null || (among != null && voice.Sound != among))
                continue;
            if (oldest < 0 || voice.StartedAt < m_voices[oldest].StartedAt)
                oldest = i;
        }
        if (oldest >= 0)
            m_voices[oldest].Leave(ShortestFade);
    }

    /// <summary>A free voice, or the one whose end will be missed least.</summary>
    private ref Voice FindPlace()
    {
        var quietest = 0;
        for (var i = 0; i < m_voices.Length; i++)
        {
            if (m_voices[i].IsFree)
                return ref m_voices[i];
            if (m_voices[i].IsLeaving && (!m_voices[quietest].IsLeaving || m_voices[i].Fade < m_voices[quietest].Fade))
                quietest = i;
        }
        return ref m_voices[quietest];
    }

    /// <summary>Bends loud peaks softly, so that many sounds together never reach full scale.</summary>
    private static void Limit(Span<float> samples)
    {
        foreach (ref var sample in samples)
        {
            var over = Math.Abs(sample) - c_limitFrom;
            if (over > 0)
                sample = MathF.CopySign(c_limitFrom + over * (1 - c_limitFrom) / (over + 1 - c_limitFrom), sample);
        }
    }
}
