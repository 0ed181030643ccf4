using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>The store.</summary>
public sealed class StoreManager : SingletonInstance<StoreManager>
{
    public OfferManager OfferManager { get; } = new(App.DefinitionManager.GetWelcomeBackOffers());

    public GachaManager GachaManager { get; } = new();

    public StoreBoostsManager StoreBoostsManager { get; } = new();

    public List<SubscriptionDefinition> SubscriptionDefinitions { get; } = [];

    /// <summary>The pack of that product, or none.</summary>
    public OfferDefinition? TryGetIAPDefinition(string? productID) =>
        App.DefinitionManager.GetOfferDatabase().Definitions.Find(offer => offer.ProductId == productID);
}
