namespace CrumbClub.Services.Tests;

/// <summary>Hears the shipped music, as fast as it can be made, and writes down its notes.</summary>
internal sealed class Listener
{
    private readonly float[] m_block = new float[Voice.Block * 2];

    public Listener(string area, float speed = 0.5f)
    {
        Player = new MusicPlayer(Path.Combine(AppContext.BaseDirectory, "content", "music"), seed: 5) { Area = area, Speed = speed };
        Player.NotePlayed = (note, _) => Notes.Add((Seconds, note.Semitone));
        Player.Read();
        Player.Start();
    }

    public MusicPlayer Player { get; }

    public List<(double Second, float Semitone)> Notes { get; } = new(8192);

    public double Seconds { get; private set; }

    /// <summary>The loudness of each tenth of a second, and the greatest sample among them.</summary>
    public (List<float> Loudness, float Peak) Hear(double seconds)
    {
        var loudness = new List<float>();
        var peak = 0f;
        for (var tenth = 0; tenth < seconds * 10; tenth++)
        {
            var sum = 0f;
            for (var block = 0; block < 100; block++, Seconds += Voice.BlockSeconds)
            {
                Player.Fill(m_block);
                foreach (var sample in m_block)
                {
                    sum += sample * sample;
                    peak = Math.Max(peak, Math.Abs(sample));
                }
            }
            loudness.Add(MathF.Sqrt(sum / (100 * m_block.Length)));
        }
        return (loudness, peak);
    }
}
