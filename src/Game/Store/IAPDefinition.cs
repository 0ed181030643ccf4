using System.Text.Json.Serialization;

namespace CrumbClub.Game.Store;

/// <summary>Something to buy for Paw Stamps.</summary>
public class IAPDefinition
{
    public string ProductId { get; init; } = "";

    public string RewardId { get; init; } = "";

    /// <summary>What it costs, in stamps.</summary>
    public int PriceTier { get; init; }

    /// <summary>Multiplies what all cats eat, for good, once it is bought.</summary>
    [JsonPropertyName("PurchaseBuffMultiplier")]
    public double PurchaseBuffMultiplier { get; init; } = 1;

    /// <summary>Packs with a permanent multiplier are sold once.</summary>
    [JsonIgnore]
    public virtual bool IsSoldOnce => PurchaseBuffMultiplier > 1;
}
