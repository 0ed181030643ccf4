/*
 * Plays the shipped scores through a Listener and judges them by the loudness of each tenth of a
 * second, the greatest sample and the notes with their times. Music time passes only while Hear
 * fills blocks, so a change of area, a sting or a stop falls exactly between two calls. Listeners
 * share one seed, which lets two of them be compared note by note. The last test does without a
 * player and reads a folder of scores with TuneReader.
 */
using System.Collections.Concurrent;
using CrumbClub.Engine;

namespace CrumbClub.Services.Tests;

public sealed class MusicPlayerTests
{
    /// <summary>
    /// Root mean square level under which a tenth of a second counts as silent, far below the 0.04
    /// that a tune must reach on the whole.
    /// </summary>
    private const float c_silence = 0.002f;

    [Theory]
    [InlineData("kitchen")]
    [InlineData("catroom")]
    [InlineData("menus")]
    [InlineData("shop")]
    [InlineData("fight")]
    [InlineData("party")]
    [InlineData("donuts")]
    [InlineData("tower")]
    [InlineData("garden")]
    public void EveryAreaHasATuneAsLoudAsTheOthersWithoutGaps(string area)
    {
        var (loudness, peak) = new Listener(area).Hear(30);

        // Each tenth holds equally many samples, so the root of the mean of the squared levels is
        // the level of the whole half minute.
        Assert.InRange(MathF.Sqrt(loudness.Average(level => level * level)), 0.04f, 0.1f);
        Assert.InRange(peak, 0.15f, 0.6f);
        // The count is in tenths: four silent ones in a row pass, five are half a second and fail.
        Assert.True(LongestSilence(loudness) < 5, "The music stops for half a second.");
    }

    [Fact]
    public void AnotherAreaComesInWithinABarAndWithoutAGap()
    {
        var stays = new Listener("kitchen");
        stays.Hear(14);
        // This one gets the same seed and area as the first, so their notes agree until the area
        // changes at second 9.
        var changes = new Listener("kitchen");
        changes.Hear(9);
        changes.Player.Area = "fight";
        var (loudness, peak) = changes.Hear(5);

        // Pairs are equal only if both time and pitch are, so the count of equal pairs is also the
        // index of the first note that differs.
        var same = stays.Notes.Zip(changes.Notes).TakeWhile(pair => pair.First == pair.Second).Count();
        Assert.InRange(changes.Notes[same].Second, 9, 11.5);
        Assert.True(LongestSilence(loudness) < 3, "There is a hole between the tunes.");
        Assert.InRange(peak, 0.1f, 0.7f);
    }

    [Fact]
    public void NobodyComesBackToTheQuietPartOfATune()
    {
        var listener = new Listener("kitchen");
        for (var visit = 0; visit < 14; visit++)
        {
            listener.Player.Area = "shop";
            listener.Hear(4);
            // The first three seconds back are left unmeasured, since the shop may still be
            // fading; only the four after them must be loud.
            listener.Player.Area = "kitchen";
            listener.Hear(3);
            Assert.True(listener.Hear(4).Loudness.Average() > 0.025f, $"After visit {visit} the kitchen is nearly silent.");
        }
    }

    [Fact]
    public void SpeedChangesTheTempoAndNotThePitch()
    {
        float[] speeds = [0, 0.5f, 1];
        var heard = Array.ConvertAll(speeds, speed =>
        {
            var listener = new Listener("donuts", speed);
            listener.Hear(12);
            return listener.Notes;
        });

        Assert.True(heard[0].Count < heard[1].Count && heard[1].Count < heard[2].Count);
        // Only the pitches are compared, because the same notes come at other times when the tempo
        // differs.
        Assert.Equal(heard[0].Take(60).Select(note => note.Semitone), heard[2].Take(60).Select(note => note.Semitone));
    }

    [Fact]
    public void StartingAgainLeavesOneTuneAndStoppingNone()
    {
        var once = new Listener("kitchen");
        once.Hear(8);
        var listener = new Listener("kitchen");
        // The Listener has already started the player, so this is a second start; a tune running
        // twice would add notes to the list.
        listener.Player.Start();
        listener.Hear(8);
        Assert.Equal(once.Notes, listener.Notes);

        listener.Player.Stop();
        // Four seconds let the last notes die away before the silence is measured.
        listener.Hear(4);
        Assert.True(listener.Hear(1).Loudness.Max() < c_silence);

        listener.Player.Start();
        Assert.True(listener.Hear(1).Loudness.Max() > c_silence);
    }

    [Fact]
    public void AStingPlaysAtOnceAndNeverLate()
    {
        var listener = new Listener(area: "silence");
        // An unknown sting is passed over without an exception and without a note.
        listener.Player.PlaySting("no-such-sting");
        listener.Hear(1);
        Assert.Empty(listener.Notes);

        listener.Player.PlaySting("sting-victory");
        listener.Hear(0.2);
        Assert.NotEmpty(listener.Notes);
        listener.Hear(10);
        Assert.True(listener.Hear(1).Loudness.Max() < c_silence, "The sting doesn't end.");

        var heard = listener.Notes.Count;
        listener.Player.PlaySting("sting-victory");
        // Nothing is filled between the request and Skip, so the sting is dropped unheard instead
        // of being played late.
        listener.Player.Skip();
        listener.Hear(1);
        Assert.Equal(heard, listener.Notes.Count);
    }

    [Fact]
    public void PlayingOnAllocatesNothing()
    {
        var listener = new Listener("fight");
        // Forty seconds of playing come first, so that whatever is set up on the way is not
        // counted.
        listener.Hear(40);
        // The Listener's own callback adds to a list, and Hear makes one too, so both are kept out
        // of the measured loop.
        listener.Player.NotePlayed = null;
        var block = new float[256];
        Assert.Equal(0, Allocation.Of(() =>
        {
            for (var i = 0; i < 5000; i++)
                listener.Player.Fill(block);
        }));
    }

    [Fact]
    public void AScoreWithATypingErrorIsNamedAndLeavesTheOthersTheirMusic()
    {
        var folder = Directory.CreateTempSubdirectory("scores").FullName;
        foreach (var score in new[] { "band", "kitchen", "shop" })
            File.Copy(Path.Combine(AppContext.BaseDirectory, "content", "music", score + ".json"), Path.Combine(folder, score + ".json"));
        // One closing brace too many makes the JSON invalid.
        File.AppendAllText(Path.Combine(folder, "shop.json"), "}");
        // EngineLog.Written is static and may be raised from other threads, which a plain list
        // would not bear.
        var log = new ConcurrentQueue<string>();
        EngineLog.Written += OnLogged;
        try
        {
            // The band is in the folder too but does not count as a tune.
            Assert.Equal(["kitchen"], TuneReader.ReadFolder(folder).Select(tune => tune.Name));
            Assert.Contains(log, static line => line.Contains("shop.json", StringComparison.Ordinal));
        }
        finally
        {
            EngineLog.Written -= OnLogged;
            Directory.Delete(folder, recursive: true);
        }

        void OnLogged(LogChannel channel, string line) => log.Enqueue(line);
    }

    /// <summary>
    /// Counts the longest run of silent tenths: levels of 0.001, 0.001, 0.03 and 0.001 give 2.
    /// </summary>
    private static int LongestSilence(List<float> loudness)
    {
        var (longest, now) = (0, 0);
        foreach (var level in loudness)
            longest = Math.Max(longest, now = level < c_silence ? now + 1 : 0);
        return longest;
    }
}
