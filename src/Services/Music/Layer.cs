using System.Text.Json.Serialization;

namespace CrumbClub.Services;

/// <summary>One of the sounds that make up an instrument.</summary>
internal sealed class Layer
{
    public const int TableBits = 10;

    private const int c_tableLength = 1 << TableBits;

    public Wave Wave { get; set; }

    /// <summary>How loud a tone's overtones are, from the lowest.</summary>
    public float[] Harmonics { get; set; } = [1];

    public float Gain { get; set; } = 1;

    /// <summary>Pitch as a multiple of the note's.</summary>
    public float Ratio { get; set; } = 1;

    public float Attack { get; set; } = 0.003f;

    /// <summary>Seconds in which the loudness falls to a thousandth.</summary>
    public float Decay { get; set; } = 1;

    public float Sustain { get; set; }

    /// <summary>The same after the note has ended; <see cref="Decay"/> unless given.</summary>
    public float Release { get; set; }

    public Filter Filter { get; set; }

    /// <summary>Hertz over time.</summary>
    public float[] Cutoff { get; set; } = [1000];

    public float Resonance { get; set; } = 0.7f;

    /// <summary>How much noise the finger makes on a string.</summary>
    public float Finger { get; set; } = 0.1f;

    /// <summary>How fast a string grows dull.</summary>
    public float Felt { get; set; } = 0.3f;

    /// <summary>What is left of the loudness from one block to the next.</summary>
    [JsonIgnore]
    public float DecayPerBlock { get; private set; }

    /// <summary>The same once the note has been let go.</summary>
    [JsonIgnore]
    public float ReleasePerBlock { get; private set; }

    /// <summary>One period of the tone. The first value is repeated at the end, for interpolation.</summary>
    [JsonIgnore]
    public float[] Table { get; private set; } = [];

    /// <summary>Call once, before the first note.</summary>
    public void Prepare()
    {
        DecayPerBlock = KeptOver(Decay);
        ReleasePerBlock = KeptOver(Release == 0 ? Decay : Release);
        if (Wave != Wave.Tone)
            return;
        Table = new float[c_tableLength + 1];
        for (var harmonic = 0; harmonic < Harmonics.Length; harmonic++)
        {
            for (var i = 0; i <= c_tableLength; i++)
                Table[i] += Harmonics[harmonic] * MathF.Sin(MathF.Tau * i * (harmonic + 1) / c_tableLength);
        }
    }

    private static float KeptOver(float seconds) => MathF.Exp(-Voice.SixtyDecibels * Voice.BlockSeconds / seconds);
}
