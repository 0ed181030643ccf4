using System.Text.Json.Serialization;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>The offers for players who come back.</summary>
public sealed class WelcomeBackOffers : RemoteConfigDatabase
{
    /// <summary>The club can send others under this name.</summary>
    public const string Key = "welcome_back";

    [JsonPropertyName("offers")]
    public List<OfferConfig> Offers { get; init; } = [];
}
