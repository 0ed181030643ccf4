namespace CrumbClub.Services;

/// <summary>What the player is offered; sent by name.</summary>
public enum CTACategory
{
    IVI,
    IAP,
    RateGame,
    EnableNotifications,
    FeatureConsumption,
    CurrencyConsumption,
    VisitCurrencyStore,
    VisitContentStore,
    Social,
    Ads,
    Brand,
    Tapjoy,
    Notification,
    Popup,
}
