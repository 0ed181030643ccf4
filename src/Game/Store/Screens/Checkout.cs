namespace CrumbClub.Game.Store;

/// <summary>Leads the player through a purchase: confirmation, payment and result.</summary>
public static class Checkout
{
    /// <summary>Asks before it takes stamps for a pack, or tells how many are missing.</summary>
    public static void Ask(IAPDefinition pack, string picture)
    {
        var price = StoreSales.PriceOf(pack);
        if (PawStamps.Count >= price)
            StoreScreen.Instance?.BuyConfirm.Open(pack, price, picture);
        else
            StoreScreen.Instance?.BuyFailed.Open(price, picture, StoreSales.EndOf(pack));
    }

    /// <summary>Buys without another question; false when there are too few stamps.</summary>
    public static bool Buy(IAPDefinition pack, int price, string picture, IAPOffer? offer = null)
    {
        var store = StoreManager.Instance!;
        var (item, outfit) = offer is null ? default : (store.OfferManager.GetItem(offer), store.OfferManager.GetOutfit(offer));
        var state = store.IAPManager.Purchase(pack, price, () =>
        {
            if (offer is not null)
                store.OfferManager.Sold(offer);
            if (pack is StoreProduct { Section: StoreCatalogue.Subscription })
                ClubCard.Extend();
        });
        if (state == PurchaseState.Success)
            StoreScreen.Instance?.BuyThanks.Open(pack, picture, item?.ItemID, outfit);
        else if (state == PurchaseState.Failed)
            StoreScreen.Instance?.BuyFailed.Open(price, picture, offer?.ExpiryTime ?? StoreSales.EndOf(pack));
        return state == PurchaseState.Success;
    }
}
