/*
 * Puts a purchase and its price in stamps before the player, and goes to Checkout only when the
 * buy button is pressed. Create builds the widgets once. Each Open stores pack, price and picture,
 * fills the widgets from them and then shows the screen, and Buy passes on the same three values.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>Asks before stamps are taken, and shows which.</summary>
internal sealed class BuyConfirmPopup : NestedPopup
{
    private SceneObject m_goods = null!;
    private GameText m_amount = null!;
    private GameText m_rest = null!;
    private StampRow m_stamps = null!;
    private UberButton m_keepButton = null!;
    private UberButton m_buyButton = null!;
    private IAPDefinition m_pack = null!;
    /// <summary>
    /// Kept from Open, so that Checkout gets the very price the player saw, even if a sale ends
    /// while the popup is open.
    /// </summary>
    private int m_price;
    private string m_picture = "";

    public static BuyConfirmPopup Create(SceneObject canvas)
    {
        var (popup, panel) = CreateOnPanel<BuyConfirmPopup>(canvas, 100, 440, 880, 1000, "IAP_ConfirmHeader", canClose: false);
        popup.Build(panel);
        return popup;
    }

    public void Open(IAPDefinition pack, int price, string picture)
    {
        (m_pack, m_price, m_picture) = (pack, price, picture);
        PopupGoods.Show(m_goods, picture, 420);
        PopupGoods.WriteMain(m_amount, pack);
        m_stamps.Show(PawStamps.Count, price);
        // What would be left afterwards: 12 stamps and a price of 5 give 7. Nothing here checks
        // that the stamps suffice, so the caller has to.
        LocalizationUtil.SetText(m_rest, "IAP_ConfirmDesc", ShopParts.Stamps(PawStamps.Count - price));
        ShopParts.SetStamps(m_buyButton, price);
        OpenScreen();
    }

    protected override void AddEvents()
    {
        m_keepButton.OnButtonPressed += CloseScreen;
        m_buyButton.OnButtonPressed += Buy;
    }

    protected override void RemoveEvents()
    {
        // Must mirror AddEvents. A Buy handler left behind and added again would start two
        // purchases with one press.
        m_keepButton.OnButtonPressed -= CloseScreen;
        m_buyButton.OnButtonPressed -= Buy;
    }

    private void Buy()
    {
        CloseScreen();
        Checkout.Buy(m_pack, m_price, m_picture);
    }

    private void Build(SceneObject panel)
    {
        Kit.Rays(panel, 550, 300, 620, Colour.Html("#E9D9FF") with { A = 0.8f });
        Shopkeeper.Seat(panel, 206, 468, 330);
        m_goods = Kit.Area(panel, 340, 90, 420, 420, "Goods");
        m_amount = Kit.CentredLine(panel, 440, 560, 760, TextLook.Bold(80));
        var card = Kit.Card(panel, 40, 600, 800, 166);
        m_stamps = StampRow.Create(card, 62, 58, 65, 75);
        m_rest = Kit.CentredLine(card, 400, 138, 740, TextLook.Reading(32).Soft);
        m_keepButton = Kit.Button(panel, 40, 796, 388, 146, "IAP_ConfirmKeep");
        m_buyButton = Kit.Button(panel, 452, 796, 388, 146, "Purchase", ButtonState.CTA);
    }
}
