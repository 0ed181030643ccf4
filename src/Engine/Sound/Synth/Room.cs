namespace CrumbClub.Engine;

/// <summary>The reverb of a small, furnished room: echoes that thicken, darken and die away.</summary>
internal sealed class Room
{
    public const float TailSeconds = 0.9f;

    private const float c_echoKept = 0.76f;
    private const float c_damping = 0.45f;
    private const int c_earDistance = 17;
    private const int c_heardBefore = 4 * SoundMixer.SampleRate;
    private static readonly int[] s_echoFrames = [809, 862, 927, 983, 1031, 1082];
    private static readonly int[] s_diffuserFrames = [403, 320, 247];

    private readonly Line[] m_echoes;
    private readonly Line[] m_diffusers;

    private Room(int distance)
    {
        m_echoes = Array.ConvertAll(s_echoFrames, frames => new Line(frames + distance));
        m_diffusers = Array.ConvertAll(s_diffuserFrames, frames => new Line(frames + distance));
    }

    /// <summary>Adds reverb to a stereo sound. In a loop, the reverb of the end goes on at the start.</summary>
    public static void AddTo(Span<float> stereo, float amount, bool loops)
    {
        var left = new Room(0);
        var right = new Room(c_earDistance);
        if (loops)
        {
            for (var i = Math.Max(0, stereo.Length - c_heardBefore); i < stereo.Length; i += 2)
            {
                left.Next(stereo[i] + stereo[i + 1]);
                right.Next(stereo[i] + stereo[i + 1]);
            }
        }
        for (var i = 0; i < stereo.Length; i += 2)
        {
            var dry = stereo[i] + stereo[i + 1];
            stereo[i] += left.Next(dry) * amount;
            stereo[i + 1] += right.Next(dry) * amount;
        }
    }

    private float Next(float dry)
    {
        var sum = 0f;
        foreach (var echo in m_echoes)
        {
            var heard = echo.Read();
            echo.Soft += (heard - echo.Soft) * (1 - c_damping);
            echo.Write(dry + echo.Soft * c_echoKept);
            sum += heard;
        }
        sum /= m_echoes.Length;
        foreach (var diffuser in m_diffusers)
        {
            var heard = diffuser.Read();
            diffuser.Write(sum + heard * 0.5f);
            sum = heard - sum * 0.5f;
        }
        return sum;
    }

    private sealed class Line(int frames)
    {
        private readonly float[] m_frames = new float[frames];
        private int m_at;

        public float Soft;

        public float Read() => m_frames[m_at];

        public void Write(float value)
        {
            m_frames[m_at] = value;
            if (++m_at == m_frames.Length)
                m_at = 0;
        }
    }
}
