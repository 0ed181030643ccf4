namespace CrumbClub.Engine.Tests;

public sealed class ShippedSoundsTests
{
    [Fact]
    public void EveryShippedSoundCanBeHeardAndNoneClicksOrShouts()
    {
        using var sounds = new Sounds();
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "sounds")))
            sounds.Load(new WrittenBank(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file)));
        sounds.Render();

        Assert.NotEmpty(sounds.All);
        foreach (var (path, sound) in sounds.All)
        {
            var samples = sound.Samples!;
            if (samples.Frames == 0)
            {
                sounds.Play(path);
                sounds.Update(0.01);
                Assert.True(sounds.Mixer.Sounding > 0, $"{path} is silent");
                continue;
            }
            var heard = PackedSamplesTests.Unpack(samples);
            var peak = heard.Max(Math.Abs) / 32768f;
            Assert.True(peak is > 0.1f and < 0.6f, $"{path} peaks at {peak}");
            var (start, end) = (heard[0] / 32768f, heard[^2] / 32768f);
            var isLoop = path == "cat/crying";
            Assert.True(isLoop ? Math.Abs(start - end) < 0.05f : Math.Abs(start) < 0.05f && Math.Abs(end) < 0.01f, $"{path} clicks");
        }
    }
}
