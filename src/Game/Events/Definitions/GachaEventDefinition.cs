using System.Text.Json.Serialization;

namespace CrumbClub.Game.Events;

/// <summary>What an event adds to the bowls.</summary>
public sealed class GachaEventDefinition
{
    [JsonPropertyName("GachaID")]
    public string GachaID { get; init; } = "";

    /// <summary>Draws after which fixed chances rise.</summary>
    [JsonPropertyName("GachaCountUntilOddsIncrease")]
    public int GachaCountUntilOddsIncrease { get; init; }

    [JsonPropertyName("OddsIncreaseAmount")]
    public float OddsIncreaseAmount { get; init; }

    [JsonPropertyName("EventEntries")]
    public List<GachaEntryDefinition> EventEntries { get; init; } = [];
}
