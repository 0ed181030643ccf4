using System.Text;
using CrumbClub.Engine;

namespace CrumbClub.Play;

/// <summary>What a player hears of a game, sample by sample, and which sounds the game asked for.</summary>
internal sealed class Recording
{
    public const int SampleRate = 32000;

    private readonly Sounds m_sounds;

    public Recording(Sounds sounds)
    {
        m_sounds = sounds;
        sounds.Listener = Hear;
        sounds.Asked += path => Asked.Add((Samples.Count / 2, path));
    }

    /// <summary>Left and right in turn.</summary>
    public List<float> Samples { get; } = [];

    /// <summary>Each with the frame of samples at which it was to play.</summary>
    public List<(int Frame, string Path)> Asked { get; } = [];

    public int MostAtOnce { get; private set; }

    /// <summary>Of each half second from then on.</summary>
    public List<float> Loudness(double from) =>
    [
        .. Samples.Skip((int)(from * 2 * SampleRate)).Chunk(SampleRate).Select(static part => MathF.Sqrt(part.Average(static sample => sample * sample)))
    ];

    /// <summary>Writes a file to listen to.</summary>
    public void Save(string file)
    {
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write(Encoding.ASCII.GetBytes("RIFF"));
        writer.Write(36 + Samples.Count * 2);
        writer.Write(Encoding.ASCII.GetBytes("WAVEfmt "));
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(SampleRate);
        writer.Write(SampleRate * 4);
        writer.Write((short)4);
        writer.Write((short)16);
        writer.Write(Encoding.ASCII.GetBytes("data"));
        writer.Write(Samples.Count * 2);
        foreach (var sample in Samples)
            writer.Write((short)(sample * short.MaxValue));
    }

    private void Hear(ReadOnlySpan<float> samples)
    {
        Samples.AddRange(samples);
        MostAtOnce = Math.Max(MostAtOnce, m_sounds.Sounding);
    }
}
