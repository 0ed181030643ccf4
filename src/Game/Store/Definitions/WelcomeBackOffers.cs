using System.Text.Json.Serialization;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>The offers for players who come back.</summary>
public sealed class WelcomeBackOffers : RemoteConfigDatabase
{
    /// <summary>The club can send others under this name.</summary>
    public const string Key = "welcome_back";

    private const float c_mostTimes = 100;

    [JsonPropertyName("offers")]
    public List<OfferConfig> Offers { get; init; } = [];

    /// <summary>There may be none.</summary>
    public override bool IsSound(RemoteConfigDatabase shipped) => Offers.TrueForAll(static offer =>
        offer.DaysThreshold is >= 0 and < float.PositiveInfinity && offer.ValueMultiplier is > 0 and <= c_mostTimes);
}
