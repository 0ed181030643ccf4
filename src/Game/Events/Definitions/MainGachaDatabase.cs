using System.Text.Json.Serialization;

namespace CrumbClub.Game.Events;

/// <summary>The prizes of a box that is always there.</summary>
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
