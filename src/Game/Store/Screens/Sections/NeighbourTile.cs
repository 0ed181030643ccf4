using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>A cat that can be hired for stamps, and what comes with it.</summary>
internal sealed class NeighbourTile : Component
{
    private static readonly Colour s_bonus = Colour.Html("#DDF3CB");
    private static readonly Colour s_bonusText = Colour.Html("#2E5A22");

    private UberButton m_window = null!;
    private UberButton m_price = null!;
    private CatVisualSetupUI m_cat = null!;
    private GameText m_name = null!;
    private GameText m_goods = null!;
    private GameText m_bonus = null!;
    private StoreProduct? m_product;

    public static NeighbourTile Create(SceneObject parent, float height)
    {
        var card = Kit.Card(parent, 0, 0, 328, height);
        var tile = card.Add<NeighbourTile>();
        tile.m_window = Kit.PictureButton(card, 14, 14, 300, 230, "Cat");
        var scene = Kit.Scene(tile.m_window.ScaleParent!, 0, 0, 300, 230, Colour.Html("#BFE3F8"), Colour.Html("#F4FBEA"));
        tile.m_cat = ScreenCats.Seat(scene, 150, 282, 258 * ScreenCats.WidthOfHeight);
        tile.m_cat.Get<CatDrawing>()!.DrawsAhead = true;
        tile.m_name = Kit.Label(card, 10, 246, 308, 52, TextLook.Bold(33));
        tile.m_goods = Kit.Label(card, 10, 296, 308, 46, TextLook.Bold(32));
        var bonus = Kit.PlainPill(card, 14, 342, 300, 46, s_bonus);
        tile.m_bonus = Kit.Label(bonus.Object, 10, 0, 280, 42, TextLook.Bold(28) with { Colour = s_bonusText });
        tile.m_price = ShopParts.PriceButton(card, 14, 394, 300, 94);
        return tile;
    }

    public void Show(StoreProduct product)
    {
        m_product = product;
        if (App.DefinitionManager.GetRewardByID(product.RewardId) is not { } reward)
            return;
        ShopParts.ShowFriend(m_cat, reward);
        m_name.Text = LocalizationUtil.GetNameLocalization(reward.FanID);
        m_goods.Text = ShopParts.GoodsInOneLine(ShopParts.Goods(reward), "  ");
        LocalizationUtil.SetText(m_bonus, "PurchaseBuffForever", $"{product.PurchaseBuffMultiplier.ToString(LocalizationUtil.Culture)}");
        ShopParts.SetStamps(m_price, StoreSales.PriceOf(product));
    }

    protected override void OnEnable()
    {
        m_window.OnButtonPressed += Open;
        m_price.OnButtonPressed += Open;
    }

    protected override void OnDisable()
    {
        m_window.OnButtonPressed -= Open;
        m_price.OnButtonPressed -= Open;
    }

    private void Open()
    {
        if (m_product is { } product)
            StoreScreen.Instance?.FriendBundle.Open(product);
    }
}
