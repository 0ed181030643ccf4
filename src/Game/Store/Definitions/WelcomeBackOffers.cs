using System.Text.Json.Serialization;

namespace CrumbClub.Game.Store;

/// <summary>The offers for players who come back.</summary>
public sealed class WelcomeBackOffers
{
    [JsonPropertyName("offers")]
    public List<OfferConfig> Offers { get; init; } = [];
}
