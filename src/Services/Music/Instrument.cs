namespace CrumbClub.Services;

/// <summary>What a note sounds like.</summary>
internal sealed class Instrument
{
    public const int MostLayers = 4;

    public Layer[] Layers { get; set; } = [];
    public float Gain { get; set; } = 1;

    /// <summary>-1 is left, 1 is right.</summary>
    public float Pan { get; set; }

    /// <summary>Share of the sound that is sent to the reverb.</summary>
    public float Room { get; set; } = 0.25f;

    /// <summary>Share of the written length after which a note is let go.</summary>
    public float Held { get; set; } = 0.92f;

    /// <summary>Seconds between the notes of a chord.</summary>
    public float Strum { get; set; }

    /// <summary>Depth in semitones, frequency in hertz, and seconds until the full depth.</summary>
    public float[] Vibrato { get; set; } = [0, 5, 0.4f];

    /// <summary>Semitones off the note over time.</summary>
    public float[] Bend { get; set; } = [];

    /// <summary>Hertz of a drum, which plays no notes.</summary>
    public float Fixed { get; set; }

    /// <summary>Call once, before the first note.</summary>
    public void Prepare()
    {
        if (Layers.Length > MostLayers)
            throw new FormatException($"An instrument has at most {MostLayers} layers.");
        foreach (var layer in Layers)
            layer.Prepare();
    }
}
