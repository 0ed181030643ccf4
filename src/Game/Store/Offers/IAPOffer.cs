namespace CrumbClub.Game.Store;

/// <summary>An offer the player can take until it runs out.</summary>
public sealed class IAPOffer(OfferDefinition definition, DateTime expiryTime)
{
    public IAPDefinition IAPDefinition => definition;

    public DateTime ExpiryTime
    {
        get => field = ShopClock.AtMost(field, TimeSpan.FromHours(definition.Hours));
    } = expiryTime;
}
