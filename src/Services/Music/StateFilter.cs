namespace CrumbClub.Services;

/// <summary>A state variable filter: low-pass, band-pass or high-pass.</summary>
internal struct StateFilter
{
    private float m_cutoff;
    private float m_g;
    private float m_first;
    private float m_second;

    public void Sift(Span<float> samples, Filter filter, float cutoff, float resonance)
    {
        if (cutoff != m_cutoff)
        {
            m_cutoff = cutoff;
            m_g = MathF.Tan(MathF.PI * Math.Min(cutoff, Voice.SampleRate * 0.45f) / Voice.SampleRate);
        }
        var g = m_g;
        var k = 1 / resonance;
        var scale = 1 / (1 + g * (g + k));
        var (first, second) = (m_first, m_second);
        // The output is a weighted sum of the three, which saves a branch in the loop.
        var (ofHigh, ofBand, ofLow) = filter switch { Filter.Low => (0f, 0f, 1f), Filter.Band => (0f, k, 0f), _ => (1f, 0f, 0f) };
        foreach (ref var sample in samples)
        {
            var high = (sample - (k + g) * first - second) * scale;
            var band = g * high + first;
            var low = g * band + second;
            first = g * high + band;
            second = g * band + low;
            sample = high * ofHigh + band * ofBand + low * ofLow;
        }
        (m_first, m_second) = (first, second);
    }
}
