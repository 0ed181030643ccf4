/*
 * Holds a list of candidates for each of the five colour roles, from which CatGenerator draws one
 * apiece.
 */
using System.Text.Json.Serialization;
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>Colours that go well together on one cat.</summary>
public sealed class ColourPallete
{
    /// <summary>
    /// Each list needs at least one entry to be drawn from; a colour entered twice comes up twice
    /// as often.
    /// </summary>
    [JsonPropertyName("Primary")]
    public List<Colour> Primary { get; init; } = [];

    [JsonPropertyName("Secondary")]
    public List<Colour> Secondary { get; init; } = [];

    [JsonPropertyName("Tertiary")]
    public List<Colour> Tertiary { get; init; } = [];

    [JsonPropertyName("InnerEarAndCheek")]
    public List<Colour> InnerEarAndCheek { get; init; } = [];

    [JsonPropertyName("Lines")]
    public List<Colour> Lines { get; init; } = [];
}
