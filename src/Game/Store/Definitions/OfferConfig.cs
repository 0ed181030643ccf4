using System.Text.Json.Serialization;

namespace CrumbClub.Game.Store;

/// <summary>When a player who comes back gets an offer, and how many times its currencies are paid.</summary>
public sealed class OfferConfig
{
    [JsonPropertyName("id")]
    public string ID { get; init; } = "";

    [JsonPropertyName("DaysThreshold")]
    public float DaysThreshold { get; init; }

    [JsonPropertyName("ValueMultiplier")]
    public float ValueMultiplier { get; init; }

    [JsonPropertyName("SpenderOnly")]
    public bool SpenderOnly { get; init; }
}
