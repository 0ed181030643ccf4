namespace CrumbClub.Engine.Tests;

public sealed class SoundsTests
{
    [Fact]
    public void Without_a_device_sounds_still_end_and_wrong_paths_do_no_harm()
    {
        using var sounds = new Sounds();
        sounds.Load(new WrittenBank("food", """
            {
              "bite": { "oneOf": ["crisp"] },
              "crisp": { "layers": [{ "level": [[0, 0], [0.01, 1], [0.1, 0]] }] },
              "hum": { "loops": true, "layers": [{ "level": [[0, 1], [1, 1]] }] }
            }
            """));
        sounds.Render();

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

        sounds.Unload("food");
        Assert.False(sounds.PlayLooping("food/hum").IsPlaying);
    }

    [Fact]
    public void Buses_nest_as_their_paths_do()
    {
        using var sounds = new Sounds();
        var inner = sounds.Bus("bus:/SFX/Cat");
        Assert.Same(inner, sounds.Bus("bus:/SFX/Cat"));
        sounds.Bus("bus:/SFX").Volume = 0.5f;
        sounds.Bus("bus:/").Volume = 0.5f;
        sounds.Update(0.2);
        Assert.Equal(0.25f, inner.GainAfter, 3);
    }
}
