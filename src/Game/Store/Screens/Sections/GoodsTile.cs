using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>A pack with its picture, what is in it and its price.</summary>
internal sealed class GoodsTile : Component
{
    private const float c_bought = 0.45f;
    private const float c_widestPicture = 196;

    private SceneObject m_check = null!;
    private CanvasGroup m_goods = null!;
    private Action m_pressed = static () => { };

    public GameText Amount { get; private set; } = null!;

    public UberButton Price { get; private set; } = null!;

    /// <param name="picture">A drawing of the interface.</param>
    /// <param name="look">"card", or "card_gold" for a recommended pack.</param>
    /// <param name="pressed">Called when the price is pressed.</param>
    public static GoodsTile Create(SceneObject parent, Rect place, string picture, Action pressed, string look = "card")
    {
        var (width, height) = (place.Width, place.Height);
        var (isSmall, buttonHeight) = (width < 200, width < 200 ? 82f : 98f);
        var card = Kit.Card(parent, place.X, place.Y, width, height, look);
        var tile = card.Add<GoodsTile>();
        var goods = Kit.Fill(card, "Goods");
        tile.m_goods = goods.Add<CanvasGroup>();
        var amountTop = height - buttonHeight - (isSmall ? 56 : 76);
        var window = amountTop - 20;
        Kit.Piece(goods, 10, 10, width - 20, window, "card_window");
        Kit.Glow(goods, width / 2 - window * 0.6f, 10, window * 1.2f, window, Colour.Html("#FFEBBF"));
        var size = Math.Min(window + (isSmall ? 24 : 10), width - 16);
        var room = isSmall ? size : c_widestPicture;
        Kit.Picture(goods, (width - room) / 2, 10 + (window - size) / 2, room, size, $"ui/{picture}");
        tile.Amount = Kit.Label(goods, 8, amountTop - 6, width - 16, isSmall ? 50 : 66, TextLook.Bold(isSmall ? 30 : 46));
        tile.Price = ShopParts.PriceButton(card, isSmall ? 8 : 14, height - buttonHeight - 14, width - (isSmall ? 16 : 28), buttonHeight);
        tile.m_check = Kit.Icon(card, width / 2, height - 54, 64, "icon_check").Object;
        tile.m_pressed = pressed;
        tile.SetBought(false);
        return tile;
    }

    public void SetBought(bool isBought)
    {
        m_check.SetActive(isBought);
        Price.Object.SetActive(!isBought);
        m_goods.Alpha = isBought ? c_bought : 1;
    }

    /// <summary>Shows a price in gems. A free pack gets a more striking button.</summary>
    public void SetCost(CostDefinition? cost)
    {
        Price.SetCost(cost);
        Price.SetButtonState(cost is { CurrencyValue: > 0 } ? ButtonState.Standard : ButtonState.CTA);
    }

    protected override void OnEnable() => Price.OnButtonPressed += Press;

    protected override void OnDisable() => Price.OnButtonPressed -= Press;

    private void Press() => m_pressed();
}
