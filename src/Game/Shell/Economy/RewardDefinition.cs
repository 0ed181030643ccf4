using System.Globalization;
using System.Text;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

/// <summary>What the game pays out: currencies, a piece, an outfit, a sticker, a hired cat, or several of them.</summary>
public sealed record RewardDefinition : IDefinition
{
    private static readonly CurrencyType[] s_described =
    [
        CurrencyType.Premium, CurrencyType.Soft, CurrencyType.SoftSubNodeValue, CurrencyType.DailySpinTicket,
        CurrencyType.Prestige, CurrencyType.ItemCurrency1, CurrencyType.ItemCurrency2, CurrencyType.ItemCurrency3,
        CurrencyType.ItemCurrency4, CurrencyType.AdTicket, CurrencyType.SeedType1, CurrencyType.SeedType2,
        CurrencyType.SeedType3, CurrencyType.SeedType4, CurrencyType.SocialGift,
    ];

    /// <summary>The amounts after SetPrimaryCurrencyValue; null while those of the table apply.</summary>
    private CurrencyAmount[]? m_rewards;

    public string ID { get; init; } = "";

    public double SoftCurrencyValue { get; init; }

    /// <summary>Coins, counted in wins against a rival.</summary>
    public double SoftCurrencySubNodeValue { get; init; }

    public double PremiumCurrencyValue { get; init; }

    public double DailySpinTicketValue { get; init; }

    public double ItemCurrency1Value { get; init; }

    public double ItemCurrency2Value { get; init; }

    public double ItemCurrency3Value { get; init; }

    public double ItemCurrency4Value { get; init; }

    public double PrestigeCurrencyValue { get; init; }

    public double LevelCapCurrencyValue { get; init; }

    public double AdTicketCurrencyValue { get; init; }

    public double SeedType1Value { get; init; }

    public double SeedType2Value { get; init; }

    public double SeedType3Value { get; init; }

    public double SeedType4Value { get; init; }

    public double SocialGift { get; init; }

    /// <summary>The outfit piece to grant, or empty.</summary>
    public string ItemID { get; init; } = "";

    /// <summary>The outfit whose pieces are granted, or empty.</summary>
    public string ItemFanID { get; init; } = "";

    /// <summary>Stars of the granted pieces; -1 leaves it to the piece.</summary>
    public double ItemStarLevel { get; init; }

    public string StickerID { get; init; } = "";

    public double StickerLevel { get; init; }

    /// <summary>The hired cat to grant, or empty.</summary>
    public string FanID { get; init; } = "";

    public bool IsItemReward => ItemID.Length > 0;

    public bool IsItemFanReward => ItemFanID.Length > 0;

    public bool IsStickerReward => StickerID.Length > 0;

    public bool IsFanReward => FanID.Length > 0;

    public bool IsEmpty =>
        GetPrimaryType() == CurrencyType.Count && !IsItemReward && !IsItemFanReward && !IsStickerReward && !IsFanReward;

    /// <summary>All currencies in the order in which they are paid and shown, zeros included.</summary>
    public IReadOnlyList<CurrencyAmount> Rewards => m_rewards ??
    [
        new(CurrencyType.Soft, SoftCurrencyValue),
        new(CurrencyType.SoftSubNodeValue, SoftCurrencySubNodeValue),
        new(CurrencyType.Premium, PremiumCurrencyValue),
        new(CurrencyType.DailySpinTicket, DailySpinTicketValue),
        new(CurrencyType.ItemCurrency1, ItemCurrency1Value),
        new(CurrencyType.ItemCurrency2, ItemCurrency2Value),
        new(CurrencyType.ItemCurrency3, ItemCurrency3Value),
        new(CurrencyType.ItemCurrency4, ItemCurrency4Value),
        new(CurrencyType.Prestige, PrestigeCurrencyValue),
        new(CurrencyType.LevelCapCurrency, LevelCapCurrencyValue),
        new(CurrencyType.AdTicket, AdTicketCurrencyValue),
        new(CurrencyType.SeedType1, SeedType1Value),
        new(CurrencyType.SeedType2, SeedType2Value),
        new(CurrencyType.SeedType3, SeedType3Value),
        new(CurrencyType.SeedType4, SeedType4Value),
        new(CurrencyType.SocialGift, SocialGift),
    ];

    public static RewardDefinition CreateItemReward(string id, string itemID, double itemStarLevel) =>
        new() { ID = id, ItemID = itemID, ItemStarLevel = itemStarLevel };

    public static RewardDefinition CreateStickerReward(string id, string stickerID, double stickerLevel) =>
        new() { ID = id, StickerID = stickerID, StickerLevel = stickerLevel };

    /// <summary>The copy pays what the table says, whatever was replaced since.</summary>
    public static RewardDefinition DuplicateWithNewID(RewardDefinition reward, string id) =>
        reward with { ID = id, m_rewards = null };

    /// <summary>A copy that pays the same currencies once more, without the hired cat, sticker or clothes.</summary>
    public static RewardDefinition CurrenciesOf(RewardDefinition reward, string id) =>
        DuplicateWithNewID(reward, id) with { ItemID = "", ItemFanID = "", StickerID = "", FanID = "" };

    /// <summary>The first currency it pays, or Count when it pays none.</summary>
    public CurrencyType GetPrimaryType()
    {
        foreach (var (type, amount) in Rewards)
        {
            if (amount > 0)
                return type;
        }

        return CurrencyType.Count;
    }

    public CurrencyType GetPrimaryTypeAllSoftTypesAsSoft() =>
        GetPrimaryType() is var type && type == CurrencyType.SoftSubNodeValue ? CurrencyType.Soft : type;

    /// <summary>How much it pays of its first currency; wins are turned into coins when the real value is asked for.</summary>
    public double GetPrimaryCurrencyValue(bool realValue)
    {
        var type = GetPrimaryType();
        var amount = GetCurrencyValue(type);
        return realValue && type == CurrencyType.SoftSubNodeValue ? Math.Ceiling(amount * RewardUtil.BossValue) : amount;
    }

    /// <summary>How much it pays of a currency.</summary>
    public double GetCurrencyValue(CurrencyType type) => Rewards.FirstOrDefault(reward => reward.Type == type).Amount;

    /// <summary>Has it pay another amount of its first currency, if it pays any.</summary>
    public void SetPrimaryCurrencyValue(double value)
    {
        var type = GetPrimaryType();
        m_rewards = [.. Rewards.Select(reward => reward.Type == type ? reward with { Amount = value } : reward)];
    }

    /// <summary>All coins it pays in the mode being played.</summary>
    public double GetCurrentModeSoftCurrencyReward()
    {
        var world = WorldProgressionManager.Instance;
        var bossValue = world?.GetBossSubNodeCurrencyValuePerBoss(world.CurrentProgressionData) ?? 0;
        return Math.Ceiling(SoftCurrencyValue + (bossValue * SoftCurrencySubNodeValue));
    }

    /// <summary>An icon and an amount, the way buttons and popups show a reward.</summary>
    public string PrimaryRewardAsRichTextString() => RichTextIconFormatter.FormatCurrencyIconAtStartOfString(
        GetPrimaryType(), UtilStringFormator.FormatClickerNumber(GetPrimaryCurrencyValue(realValue: true)));

    /// <summary>What it pays, for whoever keeps records.</summary>
    public override string ToString()
    {
        var text = new StringBuilder(ID);
        foreach (var type in s_described)
        {
            var amount = GetCurrencyValue(type);
            if (amount > 0)
                text.Append(CultureInfo.InvariantCulture, $",{type}:{amount}");
        }

        if (IsItemReward)
            text.Append(",item:").Append(ItemID);
        if (IsItemFanReward)
            text.Append(",itemFan:").Append(ItemFanID);
        if (ItemStarLevel > 0)
            text.Append(CultureInfo.InvariantCulture, $":itemLevel{ItemStarLevel}");
        if (IsStickerReward)
            text.Append(CultureInfo.InvariantCulture, $",sticker:{StickerID}_{StickerLevel}");
        if (IsFanReward)
            text.Append(",fan:").Append(FanID);
        return text.ToString();
    }
}
