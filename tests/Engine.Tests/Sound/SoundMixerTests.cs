namespace CrumbClub.Engine.Tests;

public sealed class SoundMixerTests
{
    private const float c_step = 1 / (0.01f * SoundMixer.SampleRate);
    private readonly SoundMixer m_mixer = new();
    private readonly SoundBus m_master;
    private readonly SoundBus m_effects;

    public SoundMixerTests()
    {
        m_master = m_mixer.AddBus(null);
        m_effects = m_mixer.AddBus(m_master);
    }

    [Fact]
    public void AOneShotComesOutAsItWasRenderedAndThenEnds()
    {
        m_mixer.Play(Level(0.5f, frames: 1000));

        var mix = Mix(0.1f);

        Assert.Equal(0.5f, mix[0], 3);
        Assert.Equal(0.5f, mix[1999], 3);
        Assert.All(mix[2000..], sample => Assert.Equal(0, sample));
        Assert.Equal(0, m_mixer.Sounding);
    }

    [Theory]
    [InlineData(2f, 500)]
    [InlineData(0.5f, 2000)]
    public void PitchChangesHowLongASoundLasts(float pitch, int frames)
    {
        m_mixer.Play(Level(0.5f, frames: 1000), pitch: pitch);

        Assert.Equal(frames, Mix(0.1f).Count(sample => sample != 0) / 2);
    }

    [Fact]
    public void TheSameSoundNeverPilesUp()
    {
        var pop = Level(0.1f, atOnce: 3, gap: 0.01f);
        for (var i = 0; i < 20; i++)
            m_mixer.Play(pop);
        Assert.Equal(0.1f, Mix(0.02f).Max(), 3);

        for (var i = 0; i < 20; i++)
        {
            m_mixer.Play(pop);
            Mix(0.02f);
        }
        Assert.Equal(3, m_mixer.Sounding);
        Assert.Equal(0.3f, Mix(0.02f)[^1], 3);
    }

    [Fact]
    public void HoweverManySoundsPlayTheMixStaysBelowFullScaleAndLoopsSurvive()
    {
        var music = new PlayingSound();
        m_mixer.Play(Level(0.9f), music);
        for (var i = 0; i < 200; i++)
            m_mixer.Play(Level(0.9f));

        var mix = Mix(0.3f);

        Assert.InRange(mix.Max(), 0.9f, 1f);
        Assert.InRange(m_mixer.Sounding, 2, 32);
        Assert.True(music.IsPlaying);
    }

    [Fact]
    public void VolumesMutesPitchAndStopsNeverJump()
    {
        var loop = new PlayingSound();
        m_mixer.Play(Level(0.6f), loop);
        var heard = new List<float>();
        Action[] changes =
        [
            () => { },
            () => m_effects.Volume = 0.2f,
            () => m_master.Muted = true,
            () => m_master.Muted = false,
            () => m_effects.Volume = 7,
            () => loop.Volume = 0.3f,
            () => loop.Pitch = 1.5f,
            () => loop.Stop(0.05f),
        ];
        foreach (var change in changes)
        {
            change();
            heard.AddRange(Mix(0.1f).Where((_, i) => i % 2 == 0));
        }

        Assert.Equal(0, heard[0], 2);
        Assert.All(heard.Zip(heard.Skip(1)), pair => Assert.InRange(Math.Abs(pair.Second - pair.First), 0, c_step));
        float[] settled = [0.6f, 0.12f, 0, 0.12f, 0.6f, 0.18f, 0.18f, 0];
        for (var i = 0; i < settled.Length; i++)
            Assert.Equal(settled[i], heard[(i + 1) * heard.Count / settled.Length - 1], 3);
        Assert.False(loop.IsPlaying);
    }

    [Fact]
    public void ALoopWaitsForItsSamplesWhileALateOneShotIsDropped()
    {
        var sound = new Sound(m_effects);
        var loop = new PlayingSound();
        m_mixer.Play(sound);
        m_mixer.Play(sound, loop);
        Mix(0.05f);
        Assert.Equal(1, m_mixer.Sounding);

        sound.Samples = Level(0.5f).Samples;
        Assert.Equal(0.5f, Mix(0.05f)[^1], 3);
    }

    [Fact]
    public void MixingAllocatesNothing()
    {
        var pop = Level(0.1f, frames: 300, gap: 0);
        var mix = new float[1024];
        void PlayOn()
        {
            for (var i = 0; i < 50; i++)
            {
                m_mixer.Play(pop);
                m_mixer.Mix(mix);
            }
        }

        PlayOn();
        Assert.Equal(0, Allocation.Of(() => PlayOn()));
    }

    [Fact]
    public void ASourceObeysItsBusAndRestsWhileNobodyHearsIt()
    {
        var source = new Steady();
        m_mixer.Add(source, m_effects);
        Assert.Equal(0.5f, Mix(0.1f)[^1], 3);

        m_effects.Volume = 0.5f;
        Assert.Equal(0.25f, Mix(0.1f)[^1], 3);
        Assert.Equal(0, source.Skipped);

        m_effects.Muted = true;
        Assert.Equal(0, Mix(0.1f)[^1]);
        Assert.True(source.Skipped > 0);
    }

    private Sound Level(float level, int frames = SoundMixer.SampleRate, int atOnce = 4, float gap = 0.03f)
    {
        var samples = new short[frames * 2];
        Array.Fill(samples, (short)(level * 32768));
        return new Sound(m_effects) { Samples = new PackedSamples(samples), AtOnce = atOnce, Gap = gap };
    }

    private float[] Mix(float seconds)
    {
        var mix = new float[(int)(seconds * SoundMixer.SampleRate) * 2];
        m_mixer.Mix(mix);
        return mix;
    }

    private sealed class Steady : ISoundSource
    {
        public int Skipped { get; private set; }

        public void Fill(Span<float> stereo) => stereo.Fill(0.5f);

        public void Skip() => Skipped++;
    }
}
