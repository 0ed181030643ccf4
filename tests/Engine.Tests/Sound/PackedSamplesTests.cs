namespace CrumbClub.Engine.Tests;

public sealed class PackedSamplesTests
{
    [Fact]
    public void KeepsAToneSoWellThatNobodyHearsWhatIsMissing()
    {
        const double decibel60 = 0.001;
        var tone = new short[1000 * 2];
        for (var i = 0; i < tone.Length; i += 2)
        {
            tone[i] = (short)(20000 * Math.Sin(i / 2 * 440 * Math.Tau / SoundMixer.SampleRate));
            tone[i + 1] = (short)(i / 2 % 100 == 0 ? short.MaxValue : short.MinValue);
        }
        var heard = Unpack(new PackedSamples(tone));

        Assert.Equal(tone.Length, heard.Length);
        for (var i = 0; i < tone.Length; i += 2)
        {
            Assert.Equal(tone[i], heard[i], 20000 * decibel60);
            // Even the hardest click comes through.
            Assert.Equal(tone[i + 1], heard[i + 1], 300f);
        }
    }

    [Theory]
    [InlineData(true, 10)]
    [InlineData(false, 99)]
    public void TheLastFrameLeadsToTheFirstInALoop(bool loops, float next)
    {
        var block = new float[PackedSamples.BlockSamples];
        new PackedSamples([10, 20, 50, 60, 99, 98]).Read(0, block, loops);
        Assert.Equal([10, 20, 50, 60, 99, 98, next], block[..7]);
    }

    internal static float[] Unpack(PackedSamples samples)
    {
        var (all, block) = (new List<float>(), new float[PackedSamples.BlockSamples]);
        for (var i = 0; i * PackedSamples.BlockFrames < samples.Frames; i++)
        {
            samples.Read(i, block, loops: true);
            all.AddRange(block[..^2]);
        }
        return [.. all.Take(samples.Frames * 2)];
    }
}
