using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>The tiles in an offer: one for each thing inside.</summary>
internal static class OfferGoods
{
    private const float c_gap = 18;

    /// <summary>Between a tile's sides and the window in it.</summary>
    private const float c_edge = 12;

    /// <summary>Height of an amount that is struck out, between the picture and the new amount.</summary>
    private const float c_oldAmount = 42;

    private static readonly Colour s_bonus = Colour.Html("#DDF3CB");
    private static readonly Colour s_bonusText = Colour.Html("#2E5A22");
    private static readonly Colour s_strike = Colour.Html("#F0475F");

    /// <param name="area">What the tiles fill from side to side; it forgets what it showed before.</param>
    /// <param name="goods">What is paid.</param>
    /// <param name="before">What would be paid otherwise, to be struck out; empty for nothing.</param>
    /// <param name="multiplier">Permanent multiplier of what all cats eat.</param>
    /// <param name="item">A piece that comes along.</param>
    /// <param name="outfit">An outfit that comes along.</param>
    /// <param name="details">Opens over the offer, and tells what its clothes do.</param>
    public static void Fill(SceneObject area, List<CurrencyAmount> goods, List<CurrencyAmount> before, float height,
        double multiplier = 1, ItemMapping? item = null, ItemFanDefinition? outfit = null, ItemPopup? details = null)
    {
        PopupGoods.Clear(area);
        var count = goods.Count + (multiplier > 1 ? 1 : 0) + (item is null ? 0 : 1) + (outfit is null ? 0 : 1);
        var width = (area.Rect.Size.X + c_gap) / Math.Max(count, 2) - c_gap;
        var x = count == 1 ? (area.Rect.Size.X - width) / 2 : 0;
        var top = before.Count > 0 ? height - c_oldAmount : height;
        if (item is { ItemID: { } id } piece)
        {
            var tile = NewCard();
            var definition = App.DefinitionManager.GetItemDatabase().GetDefinitionByID(id)!;
            var window = AddClothes(tile, () => details?.Initialize(definition, piece.ItemStarLevel));
            ItemPicture.Add(window, width / 2 - c_edge, top * 0.34f - c_edge, top * 0.5f, id);
            ItemTexts.WriteStars(Kit.Label(tile, 8, height - 84, width - 16, 60, TextLook.Bold(36)), piece.ItemStarLevel);
        }

        for (var i = 0; i < goods.Count; i++)
        {
            var tile = NewTile();
            var (type, amount) = goods[i];
            var isPack = type == CurrencyType.Soft;
            Kit.Icon(tile, width / 2, top * 0.34f, top * (isPack ? 0.68f : 0.5f), isPack ? "pack_coins_4" : $"currency_{type}");
            ShopParts.WriteAmount(Kit.Label(tile, 8, height - 82, width - 16, 62, TextLook.Bold(46)), type, amount, hasIcon: false);
            if (i < before.Count)
                AddStruckOut(tile, before[i], width, height);
        }

        if (multiplier > 1)
            AddBonus(NewTile(), width, height, multiplier);
        if (outfit is not null)
        {
            var tile = NewCard();
            AddOutfit(AddClothes(tile, () => details?.Initialize(outfit)), width, height, outfit);
            Kit.Label(tile, 8, height - 82, width - 16, 62, TextLook.Bold(36)).Text = LocalizationUtil.GetNameLocalization(outfit.ID);
        }

        SceneObject NewCard()
        {
            var card = Kit.Card(area, x, 0, width, height);
            x += width + c_gap;
            return card;
        }

        SceneObject NewTile()
        {
            var tile = NewCard();
            Kit.Piece(tile, c_edge, c_edge, width - 2 * c_edge, top - 92, "card_window");
            return tile;
        }

        SceneObject AddClothes(SceneObject tile, Action explain)
        {
            var about = ShopParts.ClothesWindow(tile, c_edge, c_edge, width - 2 * c_edge, top - 92);
            about.OnButtonPressed += explain;
            return about.ScaleParent!;
        }
    }

    /// <summary>A red stroke from corner to corner of a text, thin and steep enough for the text to be read.</summary>
    public static void Strike(SceneObject parent, float centreX, float centreY, float width)
    {
        const float Thickness = 4;
        const float Rise = 24;
        var stroke = Kit.Area(parent, centreX - width / 2, centreY - Thickness / 2, width, Thickness, "Stroke").Add<Image>();
        (stroke.Colour, stroke.IsRaycastTarget) = (s_strike, false);
        stroke.Transform.LocalRotation = float.RadiansToDegrees(MathF.Atan2(Rise, width));
    }

    private static void AddStruckOut(SceneObject tile, CurrencyAmount amount, float width, float height)
    {
        var old = Kit.Label(tile, 8, height - 124, width - 16, c_oldAmount, TextLook.Reading(30).Soft);
        ShopParts.WriteAmount(old, amount.Type, amount.Amount, hasIcon: false);
        Strike(tile, width / 2, height - 104, old.PreferredWidth + 16);
    }

    private static void AddOutfit(SceneObject window, float width, float height, ItemFanDefinition outfit)
    {
        var size = height * 0.3f;
        for (var i = 0; i < outfit.ItemIDs.Count; i++)
        {
            var (x, y) = (width / 2 + (i % 2 - 0.5f) * size, height * 0.34f + (i / 2 % 2 - 0.5f) * size);
            ItemPicture.Add(window, x - c_edge, y - c_edge, size, outfit.ItemIDs[i]);
        }
    }

    private static void AddBonus(SceneObject tile, float width, float height, double multiplier)
    {
        var ground = Kit.Piece(tile, 0, 0, width, height - 8, "card_plain");
        ground.Colour = s_bonus;
        var look = TextLook.Bold(66) with { Colour = s_bonusText };
        Kit.Label(ground.Object, 8, height * 0.18f, width - 16, 84, look).Text = $"x{multiplier.ToString(LocalizationUtil.Culture)}";
        Kit.Label(ground.Object, 16, height * 0.55f, width - 32, 84, look with { Size = 30 }, "PurchaseBuffTile");
    }
}
