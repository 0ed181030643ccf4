using System.Text.Json.Serialization;

namespace CrumbClub.Game.Store;

/// <summary>A pack that the shop always has.</summary>
public sealed class StoreProduct : IAPDefinition
{
    [JsonPropertyName("id")]
    public string ID { get => ProductId; init => ProductId = value; }

    [JsonPropertyName("reward")]
    public string Reward { get => RewardId; init => RewardId = value; }

    [JsonPropertyName("tier")]
    public int Tier { get => PriceTier; init => PriceTier = value; }

    [JsonPropertyName("multiplier")]
    public double Multiplier { get => PurchaseBuffMultiplier; init => PurchaseBuffMultiplier = value; }

    [JsonPropertyName("section")]
    public string Section { get; init; } = "";

    [JsonPropertyName("once")]
    public bool Once { get; init; }

    /// <summary>The text on its badge, or empty.</summary>
    [JsonPropertyName("badge")]
    public string Badge { get; init; } = "";

    [JsonIgnore]
    public override bool IsSoldOnce => Once || base.IsSoldOnce;
}
