namespace CrumbClub.Services;

/// <summary>A plucked string: a delay loop that is low-pass filtered and attenuated on each pass.</summary>
internal sealed class PluckedString
{
    private const float c_fingerPlace = 0.23f;
    private const float c_fingerSoftness = 0.35f;
    private const float c_fingerGain = 12;

    private readonly float[] m_loop = new float[1024];
    private int m_length;
    private int m_at;
    private float m_felt;
    private float m_kept;
    private float m_between;
    private float m_heard;
    private float m_softened;
    private float m_tuned;

    /// <summary>Lays the shape of a pulled string, and a little of the finger's noise, into the loop.</summary>
    public void Pluck(Layer layer, float hertz, ref Noise noise)
    {
        // The averaging of neighbours delays by "felt" samples, the fine tuning by 0.4 to 1.4.
        var period = Voice.SampleRate / hertz - layer.Felt;
        m_length = Math.Clamp((int)(period - 0.4f), 2, m_loop.Length);
        m_at = 0;
        m_felt = layer.Felt;
        m_kept = MathF.Exp(-Voice.SixtyDecibels * period / Voice.SampleRate / layer.Decay);
        var fine = period - m_length;
        m_between = (1 - fine) / (1 + fine);

        var loop = m_loop.AsSpan(0, m_length);
        noise.Fill(loop);
        var soft = 0f;
        for (var i = 0; i < loop.Length; i++)
        {
            var place = (float)i / loop.Length;
            soft += (loop[i] - soft) * c_fingerSoftness;
            var pulled = place < c_fingerPlace ? place / c_fingerPlace : (1 - place) / (1 - c_fingerPlace);
            loop[i] = (pulled * 2 - 1) * (1 - layer.Finger) + soft * layer.Finger * c_fingerGain * place * (1 - place);
        }
        // Starts the filters as if the string had always moved, so that the loop doesn't click.
        m_heard = m_softened = m_tuned = loop[^1];
    }

    public void Fill(Span<float> samples)
    {
        var loop = m_loop.AsSpan(0, m_length);
        var (at, before, softenedBefore, tuned) = (m_at, m_heard, m_softened, m_tuned);
        foreach (ref var sample in samples)
        {
            var heard = loop[at];
            var softened = (heard + (before - heard) * m_felt) * m_kept;
            // An all-pass filter delays by the part of a sample that tunes the string.
            loop[at] = tuned = m_between * (softened - tuned) + softenedBefore;
            sample = before = heard;
            softenedBefore = softened;
            at = at + 1 == loop.Length ? 0 : at + 1;
        }
        (m_at, m_heard, m_softened, m_tuned) = (at, before, softenedBefore, tuned);
    }
}
