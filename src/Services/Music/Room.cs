/*
 * Adds reverb to a stereo block sample by sample, and the delay lines carry the sound on into
 * later blocks. Each sent sample passes two diffusers and enters four echo lines, whose damped
 * outputs feed back into all four. Left and right hear different pairs.
 */
namespace CrumbClub.Services;

/// <summary>The reverb of a small room: four damped delay lines that feed each other.</summary>
internal sealed class Room
{
    private const float c_kept = 0.8f;
    private const float c_heard = 0.42f;
    private const float c_damping = 0.45f;
    private const float c_diffusion = 0.6f;

    /// <summary>An inaudible offset that keeps the delay lines out of denormal numbers, which are slow to compute.</summary>
    private const float c_hush = 1e-15f;

    private readonly Line m_firstDiffuser = new(142);
    private readonly Line m_secondDiffuser = new(379);
    private readonly Line[] m_echoes = [new(887), new(1087), new(1283), new(1511)];

    public void AddTo(Span<float> left, Span<float> right, ReadOnlySpan<float> sent)
    {
        var (first, second, third, fourth) = (m_echoes[0], m_echoes[1], m_echoes[2], m_echoes[3]);
        for (var i = 0; i < sent.Length; i++)
        {
            var dry = m_secondDiffuser.Diffuse(m_firstDiffuser.Diffuse(sent[i] + c_hush));
            // All four lines are softened before any is written, since a write replaces the frame
            // just read and moves on. Subtracting half the sum preserves energy: 1, 0, 0, 0
            // becomes 0.5, -0.5, -0.5, -0.5, so the fading comes from c_kept and the damping.
            var shared = (first.Soften() + second.Soften() + third.Soften() + fourth.Soften()) / 2;
            first.Write(dry + (first.Soft - shared) * c_kept);
            second.Write(dry + (second.Soft - shared) * c_kept);
            third.Write(dry + (third.Soft - shared) * c_kept);
            fourth.Write(dry + (fourth.Soft - shared) * c_kept);
            left[i] += (first.Soft - third.Soft) * c_heard;
            right[i] += (second.Soft - fourth.Soft) * c_heard;
        }
    }

    private sealed class Line(int frames)
    {
        private readonly float[] m_frames = new float[frames];
        private int m_at;

        public float Soft { get; private set; }

        public float Soften() => Soft += (m_frames[m_at] - Soft) * (1 - c_damping);

        public void Write(float value)
        {
            m_frames[m_at] = value;
            if (++m_at == m_frames.Length)
                m_at = 0;
        }

        /// <summary>
        /// An all-pass: smears a click over time but leaves the loudness of every frequency as it
        /// was.
        /// </summary>
        public float Diffuse(float dry)
        {
            var kept = m_frames[m_at];
            var heard = kept - c_diffusion * dry;
            Write(dry + c_diffusion * heard);
            return heard;
        }
    }
}
