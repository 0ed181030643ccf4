using System.Text.Json.Serialization;
using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>The looks of all cats. Players save positions of patterns and creator colours, so only ever append.</summary>
public sealed class CatStyleDatabases
{
    /// <summary>Looks of the main cat; never empty.</summary>
    [JsonPropertyName("m_baseCatStyleDatabase")]
    public List<CatStyle> BaseCatStyles { get; init; } = [];

    [JsonPropertyName("m_idleCatStyleDatabase")]
    public List<CatStyle> IdleCatStyles { get; init; } = [];

    [JsonPropertyName("m_eventIdleCatStyleDatabase")]
    public List<CatStyle> EventIdleCatStyles { get; init; } = [];

    [JsonPropertyName("m_adversaryCatStyleDatabase")]
    public List<CatStyle> AdversaryCatStyles { get; init; } = [];

    [JsonPropertyName("PatternTemplates")]
    public List<CatStyle> PatternTemplates { get; init; } = [];

    [JsonPropertyName("ColourPalletes")]
    public List<ColourPallete> ColourPalletes { get; init; } = [];

    [JsonPropertyName("CreatorColours")]
    public List<Colour> CreatorColours { get; init; } = [];
}
