using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace CrumbClub.Engine;

/// <summary>The sound card's end of the mixer: asks for samples from a thread of its own.</summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    private const float c_fadePerSample = SoundMixer.GlidePerFrame / 2;

    /// <summary>A card that asks for nothing more must not hold up the game.</summary>
    private static readonly TimeSpan s_longestFade = TimeSpan.FromMilliseconds(120);

    private readonly SoundMixer m_mixer;
    private readonly float[] m_samples = new float[2048];
    private GCHandle m_self;
    private SDL_AudioStream* m_stream;
    private volatile float m_level;
    private volatile bool m_isLeaving;
    private volatile bool m_wasAsked;

    private SoundDevice(SoundMixer mixer) => m_mixer = mixer;

    /// <summary>Opens the default device, or returns null when there is none.</summary>
    public static SoundDevice? TryOpen(SoundMixer mixer)
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;
        // Without it, the sound card itself would be taken while the system's sound server restarts.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, SDL_GetCurrentAudioDriver());

        var device = new SoundDevice(mixer);
        device.m_self = GCHandle.Alloc(device);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundMixer.SampleRate };
        device.m_stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(device.m_self));
        if (device.m_stream == null || !SDL_ResumeAudioStreamDevice(device.m_stream))
        {
            device.Dispose();
            return null;
        }
        return device;
    }

    /// <summary>
    /// Whether it still plays, judged by what happened since the last call. Once the system's sound server has ended, it asks
    /// for nothing more, or for samples that nobody hears.
    /// </summary>
    public bool StillPlays()
    {
        int outputs;
        SDL_free(SDL_GetAudioPlaybackDevices(&outputs));
        var wasAsked = m_wasAsked;
        m_wasAsked = false;
        return wasAsked && outputs > 0;
    }

    public void Dispose()
    {
        if (!m_self.IsAllocated)
            return;
        if (m_stream != null)
        {
            m_isLeaving = true;
            SpinWait.SpinUntil(() => m_level == 0, s_longestFade);
            SDL_DestroyAudioStream(m_stream);
        }
        m_self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(IntPtr self, SDL_AudioStream* stream, int missingBytes, int totalBytes)
    {
        try
        {
            ((SoundDevice)GCHandle.FromIntPtr(self).Target!).Fill(stream, missingBytes);
        }
        catch (Exception)
        {
            // An exception must not cross into native code; the card plays silence instead.
        }
    }

    private void Fill(SDL_AudioStream* stream, int missingBytes)
    {
        m_wasAsked = true;
        const int frameBytes = 2 * sizeof(float);
        var missing = (missingBytes + frameBytes - 1) / frameBytes * 2;
        while (missing > 0)
        {
            var samples = m_samples.AsSpan(0, Math.Min(missing, m_samples.Length));
            m_mixer.Mix(samples);
            Fade(samples);
            fixed (float* first = samples)
                SDL_PutAudioStreamData(stream, (IntPtr)first, samples.Length * sizeof(float));
            missing -= samples.Length;
        }
    }

    /// <summary>Fades in at the start and out at the end, since an abrupt start or end is heard as a click.</summary>
    private void Fade(Span<float> samples)
    {
        var (level, wished) = (m_level, m_isLeaving ? 0f : 1f);
        if (level == 1 && wished == 1)
            return;
        foreach (ref var sample in samples)
        {
            level += Math.Clamp(wished - level, -c_fadePerSample, c_fadePerSample);
            sample *= level;
        }
        m_level = level;
    }
}
