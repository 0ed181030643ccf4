using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Names, pictures and prices of an offer.</summary>
internal static class OfferTexts
{
    public static string NameOf(IAPOffer offer) => LocalizationUtil.GetNameLocalizationID(offer.IAPDefinition.RewardId);

    public static string PictureOf(IAPOffer offer) => KindOf(offer) == OfferDefinition.First ? "gift_basket" : "gift_big";

    public static string KindOf(IAPOffer offer) => (offer.IAPDefinition as OfferDefinition)?.Kind ?? "";

    /// <summary>The multiplier of an offer for returning players; 1 for any other pack.</summary>
    public static double MultiplierOf(IAPDefinition pack) =>
        OfferManager.GetWelcomeBackOfferConfig(pack.RewardId)?.ValueMultiplier ?? 1;

    public static List<CurrencyAmount> GoodsOf(IAPOffer offer, bool withMultiplier = true) =>
        App.DefinitionManager.GetRewardByID(offer.IAPDefinition.RewardId) is { } reward
            ? ShopParts.Goods(reward, withMultiplier ? MultiplierOf(offer.IAPDefinition) : 1)
            : [];

    /// <summary>What its gems and tickets cost in the shop, where nothing else of it is sold for stamps.</summary>
    public static int ShopPriceOf(IAPOffer offer)
    {
        var goods = GoodsOf(offer);
        return PriceOf(CurrencyType.Premium, StoreCatalogue.Gems) + PriceOf(CurrencyType.AdTicket, StoreCatalogue.Tickets);

        int PriceOf(CurrencyType type, string section)
        {
            var amount = goods.Find(part => part.Type == type).Amount;
            var packs = StoreManager.Instance!.Catalogue.GetSection(section);
            return amount <= 0 ? 0 : packs
                .Where(pack => App.DefinitionManager.GetRewardByID(pack.RewardId)?.GetPrimaryCurrencyValue(realValue: false) >= amount)
                .Select(static pack => pack.PriceTier)
                .DefaultIfEmpty(0)
                .Min();
        }
    }
}
