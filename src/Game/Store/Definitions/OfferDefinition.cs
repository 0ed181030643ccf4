using System.Text.Json.Serialization;

namespace CrumbClub.Game.Store;

/// <summary>A purchase that is on offer for a while.</summary>
public sealed class OfferDefinition : IAPDefinition
{
    [JsonPropertyName("PurchaseBuffMultiplier")]
    public double PurchaseBuffMultiplier { get; init; }

    public double Hours { get; init; }

    public string Kind { get; init; } = "";
}
