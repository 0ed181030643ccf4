using System.Text.Json.Serialization;

namespace CrumbClub.Game.Items;

/// <summary>The looks of all cats. Players save positions of patterns and creator colours, so only ever append.</summary>
public sealed class CatStyleDatabases
{
    /// <summary>Looks of the player's cat; never empty.</summary>
    [JsonPropertyName("m_baseCatStyleDatabase")]
    public CatStyleDatabase BaseCatStyles { get; init; } = [];

    [JsonPropertyName("m_idleCatStyleDatabase")]
    public CatStyleDatabase IdleCatStyles { get; init; } = [];

    [JsonPropertyName("m_eventIdleCatStyleDatabase")]
    public CatStyleDatabase EventIdleCatStyles { get; init; } = [];

    [JsonPropertyName("m_adversaryCatStyleDatabase")]
    public CatStyleDatabase AdversaryCatStyles { get; init; } = [];

    [JsonPropertyName("PatternTemplates")]
    public CatStyleDatabase PatternTemplates { get; init; } = [];

    [JsonPropertyName("ColourPalletes")]
    public CatStyleGeneratorColoursDatabase ColourPalletes { get; init; } = [];

    [JsonPropertyName("CreatorColours")]
    public CatCreatorColoursDatabase CreatorColours { get; init; } = [];
}
