using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>What the sections and popups of the shop are put together from.</summary>
internal static class ShopParts
{
    public const float Left = 32;
    public const float Width = 1016;
    public const float TitleHeight = 76;

    private const float c_tileWidth = 328;
    private const float c_tileGap = 16;

    private static readonly Colour s_time = Colour.Html("#F6D9B4");

    /// <summary>Where the tiles of a row with three begin.</summary>
    public static float TileX(int index) => index % 3 * (c_tileWidth + c_tileGap);

    public static GameText Title(SceneObject section, string icon, string key)
    {
        Kit.Icon(section, 36, 34, 64, icon);
        return Kit.Label(section, 78, 0, 560, 68, TextLook.Bold(44), key, Alignment.MiddleLeft);
    }

    /// <summary>A large card in a colour of its own.</summary>
    public static SceneObject Block(SceneObject parent, float x, float y, float width, float height, Colour colour, Colour lip)
    {
        const float Lip = 10;
        const float Corners = 1.7f;
        Kit.PlainPill(parent, x, y + Lip, width, height - Lip, lip).BorderScale = Corners;
        var face = Kit.PlainPill(parent, x, y, width, height - Lip, colour);
        face.BorderScale = Corners;
        return face.Object;
    }

    /// <summary>Tells at the right of a title when there will be something new.</summary>
    public static void TimeOfNews(SceneObject section, Func<DateTime> end)
    {
        var pill = Kit.PlainPill(section, Width - 370, 2, 370, 64, s_time);
        pill.Rect.Pivot = new Vector2(1, 0.5f);
        pill.Rect.PlaceFromTop(Width - 370, 2, 370, 64);
        var timer = pill.Object.Add<ShopTimer>();
        timer.Label = Kit.Label(pill.Object, 0, 0, 370, 60, TextLook.Bold(32));
        (timer.Key, timer.End) = ("RefreshesIn", end);
        Kit.Hug<HorizontalLayoutGroup>(pill.Object, new Padding(28, 28, 0, 4));
    }

    /// <summary>A button that shows nothing but its price.</summary>
    public static UberButton PriceButton(SceneObject parent, float x, float y, float width, float height)
    {
        var button = Kit.Button(parent, x, y, width, height);
        button.Object.Name = "Price";
        button.CostText!.MaxSize = height > 90 ? 42 : 34;
        button.ToggleCostParent(true);
        return button;
    }

    public static void SetStamps(UberButton button, int price)
    {
        button.SetCost(Stamps(price), showParent: true);
        button.CostText!.Colour = KitColours.OnHeader;
        button.CostsSomething = true;
    }

    public static string Stamps(int count) => $"<sprite name=Coupon>{count}";

    /// <summary>An amount with its icon in the currency's own colour.</summary>
    public static void WriteAmount(GameText label, CurrencyType type, double amount, bool hasIcon = true)
    {
        type = type == CurrencyType.SoftSubNodeValue ? CurrencyType.Soft : type;
        label.Colour = ColourManager.GetCurrencyTextColour(type);
        label.Text = (hasIcon ? RichTextIconFormatter.FormatCurrencyIcon(type) : "")
            + (type == CurrencyType.Soft ? UtilStringFormator.FormatClickerNumber(amount) : UtilStringFormator.FormatNumber(amount));
    }

    /// <summary>A window for a picture of clothes. Pressed, it tells what they do.</summary>
    public static UberButton ClothesWindow(SceneObject card, float x, float y, float width, float height)
    {
        var about = Kit.PictureButton(card, x, y, width, height, "About");
        Kit.Explain(about, "EquippedBonus");
        Kit.Piece(about.ScaleParent!, 0, 0, width, height, "card_window");
        Kit.Icon(about.ScaleParent!, width - 26, 26, 44, "icon_info");
        return about;
    }

    /// <summary>Everything a reward pays, with coins at their current value.</summary>
    public static List<CurrencyAmount> Goods(RewardDefinition reward, double multiplier = 1) =>
    [
        .. reward.Rewards.Where(static part => part.Amount > 0).Select(part => part.Type == CurrencyType.SoftSubNodeValue
            ? new CurrencyAmount(CurrencyType.Soft, Math.Ceiling(part.Amount * multiplier * RewardUtil.BossValue))
            : part with { Amount = part.Amount * multiplier })
    ];

    public static string GoodsInOneLine(List<CurrencyAmount> goods, string gap) => string.Join(gap, goods.Select(static part =>
        RichTextIconFormatter.FormatCurrencyIcon(part.Type) + UtilStringFormator.FormatClickerNumber(part.Amount)));

    /// <summary>Shows the cat that a reward brings, as it comes.</summary>
    public static void ShowFriend(CatVisualSetupUI cat, RewardDefinition reward)
    {
        if (VisualDatabasesManager.Instance!.IdleCatStyleDatabase.GetCatStyleByID(reward.FanID) is { } style)
            cat.ShowCharacter(style);
    }
}
