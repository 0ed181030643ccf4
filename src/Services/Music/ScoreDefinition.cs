using System.Text.Json.Serialization;

namespace CrumbClub.Services;

/// <summary>A tune as it is written down, or a sting when it has no song.</summary>
internal sealed class ScoreDefinition
{
    public string Title { get; set; } = "";

    /// <summary>Beats a minute.</summary>
    public float Tempo { get; set; } = 96;

    /// <summary>Beats a bar.</summary>
    public int Beats { get; set; } = 4;

    /// <summary>How much longer the first half of a beat is than the second: 0 is straight, 0.33 are triplets.</summary>
    public float Swing { get; set; }

    public float Gain { get; set; } = 1;

    /// <summary>What the tempo is multiplied by at the least, the usual and the greatest speed.</summary>
    public float[] Speed { get; set; } = [0.9f, 1, 1.12f];

    /// <summary>How loud the music stays under a sting; 1 is as before.</summary>
    public float Duck { get; set; } = 1;

    /// <summary>Comes in with the next beat of the tune before, not with its next bar.</summary>
    public bool Hurry { get; set; }

    /// <summary>Begins at its beginning every time, not where it was left.</summary>
    public bool Afresh { get; set; }

    /// <summary>The order of the sections, round and round; "a/b" is one of the two.</summary>
    public string[] Song { get; set; } = [];

    /// <summary>One bar that leads in from the tune before.</summary>
    public PartDefinition? Pickup { get; set; }

    public Dictionary<string, SectionDefinition> Sections { get; set; } = [];
    public Dictionary<string, PartDefinition[]> Bands { get; set; } = [];

    // A score's own definitions. Those in band.json are shared by all scores.
    public Dictionary<string, Instrument> Instruments { get; set; } = [];
    public Dictionary<string, string> Chords { get; set; } = [];
    public Dictionary<string, string> Figures { get; set; } = [];
}

[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase,
    UseStringEnumConverter = true,
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow)]
[JsonSerializable(typeof(ScoreDefinition))]
internal sealed partial class MusicJson : JsonSerializerContext;
