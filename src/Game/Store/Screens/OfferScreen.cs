using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>One offer with all that is in it. If declined, it stays as a button beside the table until its time is up.</summary>
public sealed class OfferScreen : ScreenBase
{
    private IAPOffer? m_offer;

    public UberButton NoButton { get; set; } = null!;

    public UberButton BuyButton { get; set; } = null!;

    /// <summary>The offer that the next screen is built for.</summary>
    internal static IAPOffer? Next => StoreManager.Instance?.OfferManager.OfferToShow ?? StoreManager.Instance?.OfferManager.Running.FirstOrDefault();

    public static void Open(IAPOffer offer, bool isAsked = true)
    {
        var offers = StoreManager.Instance!.OfferManager;
        (offers.OfferToShow, offers.IsOfferAsked) = (offer, isAsked);
        SceneStateManager.Instance!.Load(SceneName.Offer);
    }

    public override bool BackButtonPressed()
    {
        CloseScreen();
        return true;
    }

    protected override void AddEvents()
    {
        NoButton.OnButtonPressed += CloseScreen;
        BuyButton.OnButtonPressed += Buy;
    }

    protected override void RemoveEvents()
    {
        NoButton.OnButtonPressed -= CloseScreen;
        BuyButton.OnButtonPressed -= Buy;
    }

    protected override void RefreshScreen()
    {
        m_offer = Next;
        // The request is met: clear it, so that the offer doesn't open again.
        var offers = StoreManager.Instance!.OfferManager;
        (offers.OfferToShow, offers.IsOfferAsked) = (null, false);
        if (m_offer is null)
            CloseScreen();
    }

    protected override void OnUpdate()
    {
        if (m_offer?.ExpiryTime <= ShopClock.UtcNow)
            CloseScreen();
    }

    private void Buy()
    {
        if (m_offer is { } offer && Checkout.Buy(offer.IAPDefinition, offer.IAPDefinition.PriceTier, OfferTexts.PictureOf(offer), offer))
            CloseScreen();
    }
}
