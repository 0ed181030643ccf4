namespace CrumbClub.Game.Shell;

/// <summary>Everything the wallet can hold. The names are also icon names in texts.</summary>
public enum CurrencyType
{
    Soft,
    Premium,
    Prestige,
    DailySpinTicket,
    ItemCurrency1,
    ItemCurrency2,
    ItemCurrency3,
    ItemCurrency4,
    LevelCapCurrency,
    SoftSubNodeValue,
    EventSoft,
    AdTicket,
    SeedType1,
    SeedType2,
    SeedType3,
    SeedType4,
    SocialGift,
    Count,
}
