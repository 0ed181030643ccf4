using System.Text.Json.Serialization;

namespace CrumbClub.Game.Store;

/// <summary>Something to buy for Paw Stamps.</summary>
public class IAPDefinition
{
    public string ProductId { get; init; } = "";

    public string RewardId { get; init; } = "";

    /// <summary>What it costs, in stamps.</summary>
    public int PriceTier { get; init; }

    /// <summary>How many times as much everybody eats once it is bought, for good.</summary>
    [JsonPropertyName("PurchaseBuffMultiplier")]
    public double PurchaseBuffMultiplier { get; init; } = 1;

    /// <summary>What makes stronger for good is sold once.</summary>
    [JsonIgnore]
    public virtual bool IsSoldOnce => PurchaseBuffMultiplier > 1;
}
