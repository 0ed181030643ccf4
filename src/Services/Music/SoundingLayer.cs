/*
 * Makes one layer's share of a note, block by block. Start must come first, as it sets the layer
 * and clears what the last note left behind. AddTo then works out the loudness, fills a block from
 * noise, string or wave table, filters it and adds it to the note.
 */
namespace CrumbClub.Services;

/// <summary>One layer of a sounding note.</summary>
internal sealed class SoundingLayer
{
    private readonly PluckedString m_string = new();
    private Layer m_layer = null!;
    private StateFilter m_filter;
    private uint m_phase;
    private float m_level;
    private float m_struck;
    private float m_left;

    public void Start(Layer layer, float hertz, ref Noise noise)
    {
        m_layer = layer;
        m_filter = default;
        m_phase = 0;
        m_level = 0;
        m_struck = m_left = 1;
        // A string takes its pitch here for good; later changes of hertz reach only tones.
        if (layer.Wave == Wave.String)
            m_string.Pluck(layer, hertz * layer.Ratio, ref noise);
    }

    /// <summary>Adds the next block to the note. False when the layer has died away.</summary>
    public bool AddTo(Span<float> note, float hertz, float age, bool isHeld, ref Noise noise)
    {
        var (level, wished) = (m_level, NextLevel(age, isHeld) * m_layer.Gain);
        m_level = wished;
        // An attack starts from zero, so a silent layer counts as alive until its attack and two
        // more blocks have passed.
        if (level < Voice.Silence && wished < Voice.Silence)
            return age < m_layer.Attack + Voice.BlockSeconds * 2;

        Span<float> made = stackalloc float[Voice.Block];
        if (m_layer.Wave == Wave.Noise)
            noise.Fill(made);
        else if (m_layer.Wave == Wave.String)
            m_string.Fill(made);
        else
            FillWithTone(made, hertz * m_layer.Ratio / Voice.SampleRate);
        if (m_layer.Filter != Filter.None)
            m_filter.Sift(made, m_layer.Filter, Curve.At(m_layer.Cutoff, age), m_layer.Resonance);

        // Slides from the last block's level to the new one, so the loudness doesn't jump between
        // blocks.
        Samples.Add(made, note, level, (wished - level) / Voice.Block);
        return wished >= Voice.Silence;
    }

    /// <summary>
    /// Decay waits until the attack is over, while release also lowers an unfinished attack. With a
    /// Sustain of 0.2 and m_struck at 0.5, a held note is at 0.6.
    /// </summary>
    private float NextLevel(float age, bool isHeld)
    {
        if (!isHeld)
            m_left *= m_layer.ReleasePerBlock;
        if (age < m_layer.Attack)
            return age / m_layer.Attack * m_left;
        m_struck *= m_layer.DecayPerBlock;
        return (m_layer.Sustain + (1 - m_layer.Sustain) * m_struck) * m_left;
    }

    private void FillWithTone(Span<float> samples, float step)
    {
        // The phase uses all 32 bits, so overflow wraps it at the end of a period.
        const int fractionBits = 32 - Layer.TableBits;
        const float fraction = 1f / (1 << fractionBits);
        var table = m_layer.Table;
        var phase = m_phase;
        var steps = (uint)(step * uint.MaxValue);
        foreach (ref var sample in samples)
        {
            // The top 10 bits pick the table entry and the other 22 blend it with the next. Entry
            // 1023 needs the repeated value at the table's end.
            var place = (int)(phase >> fractionBits);
            var before = table[place];
            sample = before + (table[place + 1] - before) * ((int)(phase & ((1 << fractionBits) - 1)) * fraction);
            phase += steps;
        }
        m_phase = phase;
    }
}
