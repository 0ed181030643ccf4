using System.Text.Json.Serialization;

namespace CrumbClub.Game.Events;

/// <summary>The prizes of the bowls that are always available.</summary>
public sealed class MainGachaDatabase
{
    [JsonPropertyName("Version")]
    public int Version { get; init; }

    [JsonPropertyName("CostID")]
    public string CostID { get; init; } = "";

    [JsonPropertyName("Definitions")]
    public List<GachaEntryDefinition> Definitions { get; init; } = [];

    public GachaEntryDefinition? GetDefinitionByID(string? id) => Definitions.Find(entry => entry.ID == id);
}
