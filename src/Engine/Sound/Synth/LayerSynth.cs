using System.Runtime.InteropServices;

namespace CrumbClub.Engine;

/// <summary>Turns one layer into samples.</summary>
internal static class LayerSynth
{
    private const int c_controlFrames = 16;

    /// <summary>Adds the layer to a mono sound, with all its pitches multiplied by <paramref name="transpose"/>.</summary>
    public static void AddTo(List<float> sound, Layer layer, float transpose, Random random)
    {
        foreach (var at in layer.At)
        {
            var pitch = transpose * (1 + layer.Scatter * (random.NextSingle() * 2 - 1));
            var gain = layer.Gain * (1 - layer.Scatter * random.NextSingle());
            AddOnce(sound, layer, (int)(at * SoundMixer.SampleRate), pitch, gain, random);
        }
    }

    private static void AddOnce(List<float> sound, Layer layer, int start, float transpose, float gain, Random random)
    {
        var frames = (int)(layer.Level.End * SoundMixer.SampleRate);
        var heard = sound.Count;
        if (heard < start + frames)
        {
            CollectionsMarshal.SetCount(sound, start + frames);
            CollectionsMarshal.AsSpan(sound)[heard..].Clear();
        }
        var samples = CollectionsMarshal.AsSpan(sound).Slice(start, frames);

        var phase = 0f;
        var filter = new StateFilter();
        var level = layer.Level.Level(0);
        for (var block = 0; block < frames; block += c_controlFrames)
        {
            var time = (float)block / SoundMixer.SampleRate;
            var vibrato = 1 + layer.Vibrato * MathF.Sin(MathF.Tau * layer.VibratoRate * time);
            var step = layer.Pitch.Sweep(time) * transpose * vibrato / SoundMixer.SampleRate;
            if (layer.Filter != Filter.None)
                filter.Tune(layer.Cutoff.Sweep(time) * transpose, layer.Resonance);
            var levelStep = (layer.Level.Level(time + (float)c_controlFrames / SoundMixer.SampleRate) - level) / c_controlFrames;

            for (var i = block; i < Math.Min(block + c_controlFrames, frames); i++, level += levelStep)
            {
                var sample = layer.Wave == Wave.Noise ? random.NextSingle() * 2 - 1 : Oscillate(layer.Wave, phase, step);
                samples[i] += filter.Next(sample, layer.Filter) * level * gain;
                phase += step;
                phase -= MathF.Floor(phase);
            }
        }
    }

    private static float Oscillate(Wave wave, float phase, float step) => wave switch
    {
        Wave.Sine => MathF.Sin(MathF.Tau * phase),
        Wave.Triangle => 1 - 4 * MathF.Abs(MathF.Round(phase - 0.25f) - (phase - 0.25f)),
        _ => 2 * phase - 1 - RoundedEdge(phase, step),
    };

    /// <summary>Smooths the jump of a saw wave (PolyBLEP), which would cause aliasing.</summary>
    private static float RoundedEdge(float phase, float step)
    {
        if (phase < step)
        {
            var after = phase / step;
            return after + after - after * after - 1;
        }
        if (phase > 1 - step)
        {
            var before = (phase - 1) / step;
            return before * before + before + before + 1;
        }
        return 0;
    }

    private struct StateFilter
    {
        private float m_g;
        private float m_k;
        private float m_first;
        private float m_second;

        public void Tune(float cutoff, float resonance)
        {
            m_g = MathF.Tan(MathF.PI * Math.Clamp(cutoff, 20, SoundMixer.SampleRate * 0.45f) / SoundMixer.SampleRate);
            m_k = 1 / resonance;
        }

        public float Next(float input, Filter filter)
        {
            if (filter == Filter.None)
                return input;
            var high = (input - (m_k + m_g) * m_first - m_second) / (1 + m_g * (m_g + m_k));
            var band = m_g * high + m_first;
            var low = m_g * band + m_second;
            m_first = m_g * high + band;
            m_second = m_g * band + low;
            return filter switch { Filter.Low => low, Filter.Band => band * m_k, _ => high };
        }
    }
}
