using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>The store.</summary>
public sealed class StoreManager : SingletonInstance<StoreManager>
{
    public OfferManager OfferManager { get; } = new(App.DefinitionManager.GetWelcomeBackOffers());

    public List<SubscriptionDefinition> SubscriptionDefinitions { get; } = [];
}
