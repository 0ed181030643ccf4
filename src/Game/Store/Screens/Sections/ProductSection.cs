using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Packs for stamps, three in a row.</summary>
internal abstract class ProductSection : ShopSection
{
    private readonly List<(StoreProduct Product, GoodsTile Tile)> m_tiles = [];

    protected abstract string Section { get; }

    public override void Refresh()
    {
        foreach (var (product, tile) in m_tiles)
        {
            ShopParts.SetStamps(tile.Price, StoreSales.PriceOf(product));
            if (App.DefinitionManager.GetRewardByID(product.RewardId) is { } reward)
                ShopParts.WriteAmount(tile.Amount, reward.GetPrimaryType(), reward.GetPrimaryCurrencyValue(realValue: true));
        }
    }

    protected override void OnEnable() => Refresh();

    protected void AddPacks(float height, Func<int, string> picture)
    {
        const float RowGap = 20;
        var products = Store.Catalogue.GetSection(Section);
        for (var i = 0; i < products.Count; i++)
        {
            var product = products[i];
            var (art, isPraised) = (picture(i), product.Badge.Length > 0);
            var place = new Rect(ShopParts.TileX(i), ShopParts.TitleHeight + i / 3 * (height + RowGap), 328, height);
            var tile = GoodsTile.Create(
                Object, place, art, () => Checkout.Ask(product, art), isPraised ? "card_gold" : "card");
            if (isPraised)
            {
                tile.Price.SetButtonState(m_tiles.Exists(static other => other.Product.Badge.Length > 0) ? ButtonState.Standard : ButtonState.CTA);
                AddBadge(tile.Object, product.Badge);
            }
            m_tiles.Add((product, tile));
        }

        Height = ShopParts.TitleHeight + (products.Count + 2) / 3 * (height + RowGap);
    }

    private static void AddBadge(SceneObject tile, string text)
    {
        var badge = Kit.Piece(tile, 9, -22, 310, 50, "badge_pill").Object;
        Kit.Label(badge, 0, 0, 310, 44, TextLook.White(28, Colour.FromRgb(0xB12132)), text);
        Kit.Hug<HorizontalLayoutGroup>(badge, new Padding(14, 14, 0, 6), narrowest: 220);
    }
}
