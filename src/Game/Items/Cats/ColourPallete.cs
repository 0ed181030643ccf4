using System.Text.Json.Serialization;
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>Colours that go well together on one cat.</summary>
public sealed class ColourPallete
{
    [JsonPropertyName("Primary")]
    public List<Color> Primary { get; init; } = [];

    [JsonPropertyName("Secondary")]
    public List<Color> Secondary { get; init; } = [];

    [JsonPropertyName("Tertiary")]
    public List<Color> Tertiary { get; init; } = [];

    [JsonPropertyName("InnerEarAndCheek")]
    public List<Color> InnerEarAndCheek { get; init; } = [];

    [JsonPropertyName("Lines")]
    public List<Color> Lines { get; init; } = [];
}
