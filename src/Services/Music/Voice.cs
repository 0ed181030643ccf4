/*
 * Renders one note in blocks of 32 frames and mixes it into the stereo channels and the reverb
 * input. Start must come first, as it sets the instrument and readies its layers. Each AddTo then
 * advances Age by one block, and once no layer sounds any more the voice marks itself free for
 * another Start.
 */
namespace CrumbClub.Services;

/// <summary>One sounding note. Voices are used again and again, so that playing allocates nothing.</summary>
internal sealed class Voice
{
    public const int SampleRate = 32000;

    /// <summary>Frames rendered at a time. Pitch, filters and envelopes are computed once for each block.</summary>
    public const int Block = 32;

    /// <summary>
    /// 32 / 32000 is 0.001 seconds. Without the cast the integer division would give 0 and Age
    /// would stand still.
    /// </summary>
    public const float BlockSeconds = (float)Block / SampleRate;
    public const float Silence = 0.0005f;
    /// <summary>
    /// The natural logarithm of 1000: e to the power of -6.908 is about 0.001, which is 60 dB down
    /// in amplitude.
    /// </summary>
    public const float SixtyDecibels = 6.908f;

    /// <summary>
    /// Allocated once for the largest instrument, so an instrument may not have more layers than
    /// Instrument.MostLayers.
    /// </summary>
    private readonly SoundingLayer[] m_layers = [.. Enumerable.Range(0, Instrument.MostLayers).Select(static _ => new SoundingLayer())];
    private Instrument m_instrument = null!;
    private Noise m_noise = new();
    private float m_hertz;
    private float m_held;
    private float m_gain;

    public bool IsFree { get; private set; } = true;

    public bool IsSting { get; private set; }

    public float Age { get; private set; }

    public void Start(in Note note, float seconds, float gain, bool isSting)
    {
        m_instrument = note.Instrument;
        // A fixed pitch in hertz ignores the note. Otherwise semitone 69 is 440 Hz and every 12
        // semitones double it, so 81 gives 880 Hz.
        m_hertz = m_instrument.Fixed > 0 ? m_instrument.Fixed : 440 * MathF.Pow(2, (note.Semitone - 69) / 12);
        m_held = seconds * m_instrument.Held;
        m_gain = note.Gain * gain * m_instrument.Gain;
        IsSting = isSting;
        IsFree = false;
        Age = 0;
        for (var i = 0; i < m_instrument.Layers.Length; i++)
            m_layers[i].Start(m_instrument.Layers[i], m_hertz, ref m_noise);
    }

    /// <summary>Lets the note go, as if it had been written shorter.</summary>
    public void Release() => m_held = Math.Min(m_held, Age);

    /// <summary>
    /// Frees the voice at once, whereas Release only ends the hold and leaves it to AddTo to free
    /// the voice when its layers fall silent.
    /// </summary>
    public void Free() => IsFree = true;

    /// <summary>Adds the next block to both channels and to the reverb's input.</summary>
    public void AddTo(Span<float> left, Span<float> right, Span<float> room, float volume)
    {
        var hertz = m_hertz;
        if (m_instrument.Bend.Length > 0 || m_instrument.Vibrato[0] > 0)
            hertz *= MathF.Pow(2, BendAt(Age) / 12);
        Age += BlockSeconds;
        Span<float> note = stackalloc float[Block];
        var sounds = false;
        // The |= matters: a short-circuiting || would skip the remaining layers once one of them
        // sounds.
        for (var i = 0; i < m_instrument.Layers.Length; i++)
            sounds |= m_layers[i].AddTo(note, hertz, Age, Age <= m_held, ref m_noise);
        IsFree = !sounds;

        var gain = m_gain * volume;
        // Equal-power panning: the squares of both factors add up to 1. Pan 0 gives each side
        // about 0.707, and -1 gives the left 1 and the right 0. Pan must stay within -1 and 1, or
        // a root becomes NaN.
        Samples.Add(note, left, gain * MathF.Sqrt((1 - m_instrument.Pan) / 2));
        Samples.Add(note, right, gain * MathF.Sqrt((1 + m_instrument.Pan) / 2));
        Samples.Add(note, room, gain * m_instrument.Room);
    }

    /// <summary>
    /// The offset is in semitones. Vibrato grows linearly to its full depth: with untilFull at 0.5,
    /// it has half its depth at an age of 0.25 seconds.
    /// </summary>
    private float BendAt(float age)
    {
        var (semitones, timesASecond, untilFull) = (m_instrument.Vibrato[0], m_instrument.Vibrato[1], m_instrument.Vibrato[2]);
        return Curve.At(m_instrument.Bend, age) + semitones * Math.Min(1, age / untilFull) * MathF.Sin(MathF.Tau * timesASecond * age);
    }
}
