using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>An offer in short. A press anywhere tells more.</summary>
internal sealed class OfferCard : Component
{
    public const float Height = 312;

    private const int c_mostGoods = 3;

    private readonly List<GameText> m_goods = [];
    private UberButton m_card = null!;
    private UberButton m_wantButton = null!;
    private GameText m_name = null!;
    private CatVisualSetupUI m_ownCat = null!;
    private CatVisualSetupUI m_friend = null!;
    private IAPOffer? m_offer;

    public static OfferCard Create(SceneObject parent, float y)
    {
        // Inactive until complete, since `OnEnable` uses both buttons.
        var holder = Kit.Area(parent, 0, y, ShopParts.Width, Height, "Offer");
        holder.SetActive(false);
        var button = Kit.PictureButton(holder, 0, 0, ShopParts.Width, Height, "Offer");
        var card = holder.Add<OfferCard>();
        card.m_card = button;
        var look = button.ScaleParent!;
        var scene = Kit.Scene(look, 0, 0, ShopParts.Width, Height, Colour.Html("#FF8FB0"), Colour.Html("#D9487E"));
        Kit.Rays(scene, 230, 170, 1300, Colour.White with { A = 0.22f });
        // One area for all, so that right-to-left languages move the cats to the other side of the text.
        var guests = Kit.Area(look, 7, 7, 480, Height - 14, "Guests");
        guests.Add<RectMask>();
        card.m_ownCat = ScreenCats.Seat(guests, 150, 300, 270 * ScreenCats.WidthOfHeight, CatClips.Joy);
        card.m_friend = ScreenCats.Seat(guests, 386, 300, 210 * ScreenCats.WidthOfHeight, CatClips.Joy);
        Kit.Icon(guests, 270, 235, 132, "gift_basket");

        card.m_name = Kit.Line(look, 500, 72, 490, TextLook.White(48, KitColours.OnHeader));
        for (var i = 0; i < c_mostGoods; i++)
        {
            var pill = Kit.PlainPill(look, 500 + 162 * i, 98, 154, 68, Colour.White).Object;
            card.m_goods.Add(Kit.Label(pill, 8, 0, 138, 64, TextLook.Bold(34)));
        }

        var time = Kit.Piece(look, 500, 206, 196, 70, "pill_hot").Object.Add<ShopTimer>();
        time.Label = Kit.PillText(time.Object, TextLook.Bold(34));
        time.End = () => card.m_offer?.ExpiryTime ?? default;
        card.m_wantButton = Kit.Button(look, 712, 180, 278, 116, "BuyNow", ButtonState.CTA);
        return card;
    }

    public void Show(IAPOffer offer)
    {
        m_offer = offer;
        LocalizationUtil.SetText(m_name, OfferTexts.NameOf(offer));
        m_ownCat.ShowDressed(null);
        m_friend.ShowGuest(StoreManager.Instance!.OfferManager.GetOutfit(offer));
        var goods = OfferTexts.GoodsOf(offer);
        for (var i = 0; i < m_goods.Count; i++)
        {
            m_goods[i].Object.Parent!.SetActive(i < goods.Count);
            if (i >= goods.Count)
                continue;
            var width = (490 + 12) / (float)Math.Max(2, goods.Count) - 12;
            m_goods[i].Object.Parent!.Rect.PlaceFromTop(500 + i * (width + 12), 98, width, 68);
            m_goods[i].Rect.Stretch(8, 0, 8, 4);
            ShopParts.WriteAmount(m_goods[i], goods[i].Type, goods[i].Amount);
        }

        ShopParts.SetStamps(m_wantButton, offer.IAPDefinition.PriceTier);
    }

    protected override void OnEnable()
    {
        m_card.OnButtonPressed += Open;
        m_wantButton.OnButtonPressed += Open;
    }

    protected override void OnDisable()
    {
        m_card.OnButtonPressed -= Open;
        m_wantButton.OnButtonPressed -= Open;
    }

    private void Open()
    {
        if (m_offer is { } offer)
            OfferScreen.Open(offer);
    }
}
