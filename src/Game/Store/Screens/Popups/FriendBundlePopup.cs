/*
 * Presents a product whose reward includes a cat, and hands it to Checkout when the player
 * accepts. Create builds the fixed parts once. Each Open looks up price and reward, then refills
 * name, cat, goods and button before the screen shows. The scene with the cat is itself a button
 * that leads to the cat's details.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Shows a cat that can be hired for stamps, and the goods that come with it.</summary>
internal sealed class FriendBundlePopup : NestedPopup
{
    private CatVisualSetupUI m_cat = null!;
    private UberButton m_aboutButton = null!;
    private UberButton m_noButton = null!;
    private UberButton m_buyButton = null!;
    private SceneObject m_goods = null!;
    private StoreProduct m_product = null!;
    /// <summary>
    /// Read once in Open, so that Buy passes on the price on the button even if StoreSales would
    /// give another by then.
    /// </summary>
    private int m_price;

    public static FriendBundlePopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<FriendBundlePopup>(canvas, 80, 380, 920, 1120, "", canClose: false);
        popup.Build(panel);
        return popup;
    }

    public void Open(StoreProduct product)
    {
        (m_product, m_price) = (product, StoreSales.PriceOf(product));
        // The reward must exist, as the lines below use it unchecked.
        var reward = App.DefinitionManager.GetRewardByID(product.RewardId)!;
        HeaderText!.Text = LocalizationUtil.GetNameLocalization(reward.FanID);
        ShopParts.ShowFriend(m_cat, reward);
        // The empty list means that no old amounts are struck out. A multiplier above 1 adds a
        // tile of its own: two goods and a multiplier of 2 make three tiles, each (840 + 18) / 3 -
        // 18 = 268 wide.
        OfferGoods.Fill(m_goods, ShopParts.Goods(reward), [], 232, product.PurchaseBuffMultiplier);
        ShopParts.SetStamps(m_buyButton, m_price);
        OpenScreen();
    }

    protected override void AddEvents()
    {
        m_aboutButton.OnButtonPressed += OpenDetails;
        m_noButton.OnButtonPressed += CloseScreen;
        m_buyButton.OnButtonPressed += Buy;
    }

    protected override void RemoveEvents()
    {
        m_aboutButton.OnButtonPressed -= OpenDetails;
        m_noButton.OnButtonPressed -= CloseScreen;
        m_buyButton.OnButtonPressed -= Buy;
    }

    private void OpenDetails()
    {
        var fan = App.DefinitionManager.GetRewardByID(m_product.RewardId)?.FanID;
        // A press has no effect if the cat has no generator definition or there is no
        // GeneratorsScreen. This popup isn't closed here, so the player can still buy after
        // reading the details.
        if (App.DefinitionManager.GetIdleGeneratorDefinition(fan) is { } definition)
            GeneratorsScreen.Instance?.OpenIdleDetailsPopup(definition);
    }

    private void Buy()
    {
        CloseScreen();
        Checkout.Buy(m_product, m_price, "icon_friends");
    }

    private void Build(SceneObject panel)
    {
        m_aboutButton = Kit.PictureButton(panel, 40, 92, 840, 476, "About");
        var scene = Kit.Scene(m_aboutButton.ScaleParent!, 0, 0, 840, 476, Colour.Html("#A6DCF8"), Colour.Html("#EFF7E2"));
        Kit.Rays(scene, 420, 240, 1100, Colour.White with { A = 0.4f });
        // The list holds centres and sizes, while a picture is placed by its upper left corner.
        // The first heart, 90 wide around (150, 120), starts at (105, 75).
        foreach (var (x, y, size) in ((float, float, float)[])[(150, 120, 90), (690, 100, 100), (110, 310, 62), (740, 320, 66)])
            Kit.Picture(scene, x - size / 2, y - size / 2, size, size, "fx/heart").Colour = Colour.Html("#FF5C84");
        m_cat = ScreenCats.Seat(scene, 420, 462, 450 * ScreenCats.WidthOfHeight, CatClips.Joy);
        m_cat.Get<CatDrawing>()!.DrawsAhead = true;
        Kit.Icon(m_aboutButton.ScaleParent!, 790, 52, 64, "icon_info");
        Kit.CentredLine(panel, 460, 620, 820, TextLook.Reading(34).Soft, "PremiumFanBundleDesc");
        m_goods = Kit.Area(panel, 40, 648, 840, 240, "Goods");
        m_noButton = Kit.Button(panel, 40, 920, 396, 150, "NoThanks");
        m_buyButton = Kit.Button(panel, 460, 920, 420, 150, "Purchase", ButtonState.CTA);
    }
}
