namespace CrumbClub.Game.Store;

/// <summary>An offer the player can take until it runs out.</summary>
public sealed class IAPOffer(IAPDefinition definition, DateTime expiryTime)
{
    public IAPDefinition IAPDefinition { get; } = definition;

    public DateTime ExpiryTime { get; } = expiryTime;
}
