using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Progression;

/// <summary>The colours that mean something: each currency has its own.</summary>
public static class ColourManager
{
    /// <summary>For what costs nothing.</summary>
    public static Colour FreeColour => Named("freeColour");

    /// <summary>For what costs a break with a cat.</summary>
    public static Colour AdsColourText => Named("adsColourText");

    public static Colour GetCurrencyTextColour(CurrencyType type) => Named(type switch
    {
        CurrencyType.Premium => "premiumCurrencyText",
        CurrencyType.Prestige => "prestigeCurrencyText",
        CurrencyType.LevelCapCurrency => "levelCapCurrencyText",
        CurrencyType.AdTicket => "adSkipTicketText",
        CurrencyType.SocialGift => "socialGiftCurrencyText",
        _ => "softCurrencyText"
    });

    private static Colour Named(string name) => MasterColourList.Instance?.GetColour(name).Colour ?? Colour.White;
}
