namespace CrumbClub.Engine.Tests;

public sealed class SoundsTests : IDisposable
{
    private readonly DirectoryInfo m_folder = Directory.CreateTempSubdirectory("sounds");

    public void Dispose() => m_folder.Delete(true);

    [Fact]
    public async Task Without_a_device_sounds_still_end_and_wrong_paths_do_no_harm()
    {
        File.WriteAllText(Path.Combine(m_folder.FullName, "food.json"), """
            {
              "bite": { "oneOf": ["crisp"] },
              "crisp": { "layers": [{ "level": [[0, 0], [0.01, 1], [0.1, 0]] }] },
              "hum": { "loops": true, "layers": [{ "level": [[0, 1], [1, 1]] }] }
            }
            """);
        using var sounds = new Sounds(m_folder.FullName);
        await sounds.Ready;

        sounds.Play(null);
        sounds.Play("");
        sounds.Play("no/such/sound");
        Assert.False(sounds.PlayLooping("").IsPlaying);
        sounds.Update(0.1);
        Assert.Equal(0, sounds.Mixer.Sounding);

        sounds.Play("food/bite");
        var loop = sounds.PlayLooping("food/hum");
        sounds.Update(0.02);
        Assert.Equal(2, sounds.Mixer.Sounding);
        loop.Stop(0.2f);
        sounds.Update(1);
        Assert.False(loop.IsPlaying);
        Assert.Equal(0, sounds.Mixer.Sounding);
    }

    [Fact]
    public void Buses_nest_as_their_paths_do()
    {
        using var sounds = new Sounds(Path.Combine(m_folder.FullName, "missing"));
        var inner = sounds.Bus("bus:/SFX/Cat");
        Assert.Same(inner, sounds.Bus("bus:/SFX/Cat"));
        sounds.Bus("bus:/SFX").Volume = 0.5f;
        sounds.Bus("bus:/").Volume = 0.5f;
        sounds.Update(0.2);
        Assert.Equal(0.25f, inner.GainAfter, 3);
    }
}
