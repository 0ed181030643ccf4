using System.Text.Json.Serialization;

namespace CrumbClub.Game.Items;

/// <summary>A pose as the artists wrote it: the face, and how far each part is moved, turned and stretched.</summary>
internal sealed class CatPose
{
    public string Eyes { get; init; } = "";

    public string Mouth { get; init; } = "";

    public Dictionary<string, Part> Parts { get; init; } = [];

    public Part Of(string part) => Parts.GetValueOrDefault(part) ?? Part.s_rest;

    /// <summary>Missing values are those at rest.</summary>
    internal sealed class Part
    {
        public static readonly Part s_rest = new();

        public float X { get; init; }

        public float Y { get; init; }

        [JsonPropertyName("r")]
        public float Turn { get; init; }

        [JsonPropertyName("sx")]
        public float Width { get; init; } = 1;

        [JsonPropertyName("sy")]
        public float Height { get; init; } = 1;
    }
}
