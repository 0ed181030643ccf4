using System.Text.Json.Serialization;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Everything that is sold for stamps, and retired products, which their buyers keep.</summary>
public sealed class StoreCatalogue : RemoteConfigDatabase
{
    /// <summary>The club can send another one under this name.</summary>
    public const string Key = "catalogue";

    public const string Gems = "gems";
    public const string Friends = "friends";
    public const string Tickets = "tickets";
    public const string Subscription = "subscription";

    /// <summary>The highest product of all multipliers. A catalogue above it would make the game too easy.</summary>
    private const double c_mostTogether = 8;

    [JsonPropertyName("products")]
    public List<StoreProduct> Products { get; set; } = [];

    [JsonPropertyName("retired")]
    public List<StoreProduct> Retired { get; set; } = [];

    public List<StoreProduct> GetSection(string section) => Products.FindAll(product => product.Section == section);

    public StoreProduct? Find(string? productID) =>
        Products.Find(product => product.ID == productID) ?? Retired.Find(product => product.ID == productID);

    /// <summary>Judged later: the rewards may still come.</summary>
    public override bool IsSound(RemoteConfigDatabase shipped) => true;

    /// <summary>Whether all packs can be paid for and hold something, and their multipliers together stay within the limit.</summary>
    public bool IsSound(DefinitionManager definitions) =>
        Products.Count > 0
        && Products.DistinctBy(static product => product.ID).Count() == Products.Count
        && Products.TrueForAll(product => product.ID.Length > 0 && product.Tier is >= 1 and <= PawStamps.Most
            && double.IsFinite(product.Multiplier) && definitions.GetRewardByID(product.Reward) is { IsEmpty: false })
        && Retired.TrueForAll(static product => product.Multiplier <= c_mostTogether)
        && Products.Aggregate(1.0, static (all, product) => all * Math.Max(product.Multiplier, 1)) <= c_mostTogether;
}
