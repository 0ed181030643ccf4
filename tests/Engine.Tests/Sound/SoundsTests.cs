namespace CrumbClub.Engine.Tests;

public sealed class SoundsTests
{
    [Fact]
    public void WithoutADeviceSoundsStillEndAndWrongPathsDoNoHarm()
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
    public void ASecondStartReadsFinishedSoundsUnlessTheyAreDamagedOrOthersByNow()
    {
        var folder = Directory.CreateTempSubdirectory("sounds-").FullName;
        var file = Path.Combine(folder, "food.bite");
        var made = Frames(seconds: 0.1);
        var written = File.ReadAllBytes(file);
        File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch);
        Assert.Equal(made, Frames(seconds: 0.1));
        Assert.Equal(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(file));

        foreach (var damaged in (byte[][])[[], written[..40], written[..^1], [.. written[..^1], (byte)~written[^1]]])
        {
            File.WriteAllBytes(file, damaged);
            Assert.Equal(made, Frames(seconds: 0.1));
            Assert.Equal(written, File.ReadAllBytes(file));
        }
        Assert.True(Frames(seconds: 0.5) > made);
        Directory.Delete(folder, recursive: true);

        int Frames(double seconds)
        {
            using var sounds = new Sounds();
            sounds.Load(new WrittenBank("food", FormattableString.Invariant(
                $$"""{ "bite": { "layers": [{ "level": [[0, 0], [0.01, 1], [{{seconds}}, 0]] }] } }""")));
            sounds.Render(folder);
            return sounds.All["food/bite"].Samples!.Frames;
        }
    }

    [Fact]
    public void WhatComesTenTimesASecondStepsBackAndIsAsLoudAsEverAfterARest()
    {
        using var sounds = new Sounds();
        sounds.Load(new WrittenBank("food", """{ "bite": { "layers": [{ "level": [[0, 0], [0.01, 1], [0.05, 0]] }] } }"""));
        sounds.Render();
        var peak = 0f;
        sounds.Listener = mix =>
        {
            foreach (var sample in mix)
                peak = Math.Max(peak, sample);
        };

        var first = Play(secondsBefore: 0);
        var last = 0f;
        for (var i = 0; i < 20; i++)
            last = Play(secondsBefore: 0);
        Assert.InRange(last / first, 0.3f, 0.6f);
        Assert.Equal(first, Play(secondsBefore: 2), 3);

        float Play(double secondsBefore)
        {
            sounds.Update(secondsBefore);
            peak = 0;
            sounds.Play("food/bite");
            sounds.Update(0.1);
            return peak;
        }
    }

    [Fact]
    public void BusesNestAsTheirPathsDo()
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
