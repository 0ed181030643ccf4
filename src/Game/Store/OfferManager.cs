namespace CrumbClub.Game.Store;

/// <summary>The offers of the store.</summary>
public sealed class OfferManager(WelcomeBackOffers welcomeBackOffers)
{
    public OfferConfig? GetWelcomeBackOfferConfig(string id) => welcomeBackOffers.Offers.Find(offer => offer.ID == id);
}
