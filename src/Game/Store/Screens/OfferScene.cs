/*
 * Builds the popup from top to bottom: picture with timer, goods, an optional bonus card, an
 * optional shop price and the two buttons. The offer comes from OfferScreen.Next, and the full
 * height is summed up before the panel exists, so each optional block counts twice: once in that
 * sum and once when `bottom` moves past it. The finished buttons go to OfferScreen, which handles
 * presses, expiry and closing.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Builds the popup of the offer that is to be shown.</summary>
public sealed class OfferScene : SceneBuilder
{
    private const float c_inner = 840;

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root, CanvasOrder.Popup);
        var screen = root.AddScreen<OfferScreen>(SceneName.Offer, canvas);
        screen.IsClosable = true;
        // OfferScreen subscribes to both buttons whatever happens, so they must exist even without
        // an offer; they get no size, and the screen closes itself when it refreshes.
        if (OfferScreen.Next is not { } offer)
        {
            screen.NoButton = Kit.Button(canvas, 0, 0, 0, 0);
            screen.BuyButton = Kit.Button(canvas, 0, 0, 0, 0);
            return;
        }

        var offers = StoreManager.Instance!.OfferManager;
        var (item, outfit) = (offers.GetItem(offer), offers.GetOutfit(offer));
        var (isWelcome, multiplier) = (OfferTexts.KindOf(offer) == OfferDefinition.Welcome, offer.IAPDefinition.PurchaseBuffMultiplier);
        var pictureTop = isWelcome ? 150 : 92;
        var (pictureHeight, goodsHeight) = (isWelcome ? 432f : 486f, isWelcome ? 290f : 238f);
        var goodsTop = pictureTop + pictureHeight + 22;
        var bottom = goodsTop + goodsHeight + 12;
        // Must match the steps of `bottom` below. A welcome offer without bonus has 150 + 432 + 22
        // + 290 + 12 = 906, plus 208 for the buttons, so 1114; another offer has 850 + 70 + 208 =
        // 1128.
        var height = bottom + (multiplier > 1 ? 122 : 0) + (isWelcome ? 0 : 70) + 208;
        var panel = Kit.Popup(canvas, 80, MathF.Round(920 - height / 2), 920, height, isWelcome ? "WelcomeBack" : OfferTexts.NameOf(offer), canClose: false).Panel;
        // Has to be read while building, since OfferScreen clears the flag when it refreshes.
        if (!offers.IsOfferAsked)
            panel.Add<OpensUnasked>();
        if (isWelcome)
            Kit.CentredLine(panel, 460, 124, c_inner, TextLook.Reading(33).Soft, "WelcomeBackSubheader");
        AddPicture(panel, pictureTop, pictureHeight, offer, outfit);

        var goods = Kit.Area(panel, 40, goodsTop, c_inner, goodsHeight, "Goods");
        // This is the multiplier on the goods of a returning player's offer, not `multiplier`, the
        // purchase buff shown on the bonus card.
        var isMore = OfferTexts.MultiplierOf(offer.IAPDefinition) > 1;
        // The goods without multiplier are passed along only if they differ, and the popup for
        // details is created only if there is a piece or an outfit to look at.
        OfferGoods.Fill(goods, OfferTexts.GoodsOf(offer), isMore ? OfferTexts.GoodsOf(offer, withMultiplier: false) : [],
            goodsHeight, item: item, outfit: outfit,
            details: item is null && outfit is null ? null : ItemPopup.Create(Kit.Canvas(root, CanvasOrder.Popup)));
        if (multiplier > 1)
        {
            AddBonus(panel, bottom, multiplier);
            bottom += 122;
        }

        if (!isWelcome)
        {
            AddShopPrice(panel, bottom + 46, OfferTexts.ShopPriceOf(offer), offer.IAPDefinition.PriceTier);
            bottom += 70;
        }

        screen.NoButton = Kit.Button(panel, 40, bottom + 10, 396, 150, "NoThanks");
        screen.BuyButton = Kit.Button(panel, 460, bottom + 10, 420, 150, "BuyNow", ButtonState.CTA);
        // The same PriceTier that OfferScreen.Buy hands to Checkout, so the price shown is the
        // price taken.
        ShopParts.SetStamps(screen.BuyButton, offer.IAPDefinition.PriceTier);
    }

    private static void AddPicture(SceneObject panel, float top, float height, IAPOffer offer, ItemFanDefinition? outfit)
    {
        OfferPicture.Add(panel, 40, top, c_inner, height, OfferTexts.KindOf(offer), outfit);
        var time = Kit.Piece(panel, 664, top + 20, 196, 66, "pill_hot").Object.Add<ShopTimer>();
        time.Label = Kit.PillText(time.Object, TextLook.Bold(34));
        time.End = () => offer.ExpiryTime;
        if (offer.IAPDefinition.IsSoldOnce)
            Kit.Label(Kit.Piece(panel, 62, top + 18, 190, 56, "badge_pill").Object, 12, 0, 166, 50, TextLook.White(28, Colour.FromRgb(0xB12132)), "PurchaseOnce");
    }

    private static void AddBonus(SceneObject panel, float top, double multiplier)
    {
        var card = Kit.Card(panel, 40, top, c_inner, 112, "card_gold");
        Kit.Icon(card, 76, 52, 150, "icon_multiplier");
        var factor = multiplier.ToString(LocalizationUtil.Culture);
        Kit.Label(card, 6, 12, 140, 80, TextLook.White(44, KitColours.OnHeader)).Text = $"x{factor}";
        LocalizationUtil.SetText(Kit.Label(card, 168, 4, 650, 98, TextLook.Bold(40)), "PurchaseBuffForeverDesc", factor);
    }

    /// <summary>What the same would cost otherwise, if that is more.</summary>
    private static void AddShopPrice(SceneObject panel, float baseline, int price, int offered)
    {
        // ShopPriceOf gives 0 for goods that no shop pack covers, so such an offer gets no
        // comparison either.
        if (price <= offered)
            return;
        var text = Kit.CentredLine(panel, 460, baseline, c_inner, TextLook.Reading(34).Soft);
        LocalizationUtil.SetText(text, "OfferValue", ShopParts.Stamps(price));
        // Measured after the text is set, as the width depends on it: at 300 wide, 150 - 26 = 124
        // puts the strike at x 584.
        var end = text.PreferredWidth / 2 - 26;
        OfferGoods.Strike(panel, 460 + end, baseline - 12, 70);
    }
}
