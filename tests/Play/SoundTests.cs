using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Play;

public sealed class SoundTests
{
    private const float c_silence = 0.002f;

    /// <summary>What a player hears in a minute of hasty play.</summary>
    [Fact]
    public void TheMusicNeverStopsAndNothingIsTooMuch()
    {
        using var game = new PlayedGame();
        game.Become(PlayerState.Month);
        var recording = game.Record();
        foreach (var screen in (ReadOnlySpan<SceneName>)[SceneName.Store, SceneName.Social, SceneName.Map])
        {
            game.Show(screen);
            game.Step(3);
        }
        game.Press(Key.Escape);
        for (var bites = 0; bites < 60; bites++)
            game.Click(Vector2.Zero, frame: 0.05);
        game.Minimise(seconds: 5);
        game.Step(1);

        if (PlayedGame.PicturesFolder is { } folder)
            recording.Save(Path.Combine(folder, "play.wav"));

        // Wherever a device sets in, the first notes are still to come.
        var heard = recording.Loudness(from: 1);
        Assert.True(heard.Min() > c_silence, $"After {heard.IndexOf(heard.Min()) / 2 + 1} seconds nothing is heard.");
        Assert.InRange(recording.Samples.Max(), 0.2f, 0.95f);
        Assert.InRange(recording.MostAtOnce, 3, 16);

        AudioManager.Instance.SetMusicMute(true);
        AudioManager.Instance.SetSFXMute(true);
        game.Step(0.5);
        var muted = recording.Samples.Count;
        game.Click(Vector2.Zero);
        Assert.All(recording.Samples.Skip(muted), static sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void BehindOtherWindowsCatsEatOnInSilence()
    {
        using var game = new PlayedGame();
        game.Become(PlayerState.Month);
        var recording = game.Record();
        game.Step(1);
        var progress = WorldProgressionManager.Instance!.CurrentProgressionData;
        var (eaten, heard) = ((progress.Node, progress.SubNode), recording.Samples.Count);
        game.Cover(seconds: 10);
        Assert.NotEqual(eaten, (progress.Node, progress.SubNode));
        Assert.InRange(recording.Samples.Count - heard, 0, Recording.SampleRate);
        game.Step(1);
        Assert.InRange(recording.Samples.Count - heard, Recording.SampleRate, 4 * Recording.SampleRate);
    }
}
