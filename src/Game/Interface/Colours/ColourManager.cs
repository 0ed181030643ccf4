/*
 * Gives the game's colours by name. The members here only choose a name, and Named looks it up in
 * MasterColourList at each read, so nothing is cached and a changed list shows at the next read.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>The colours that mean something: each currency has its own. Hues come in shades, the palest first.</summary>
public static class ColourManager
{
    /// <summary>For what costs nothing.</summary>
    public static Colour FreeColour => Named("freeColour");

    /// <summary>For what costs a cat break.</summary>
    public static Colour AdsColourText => Named("adsColourText");

    public static Colour Red => Named("red");

    public static Colour Green => Named("green");

    public static Colour Blue => Named("blue");

    public static Colour ButtonStandard => Named("buttonStandard");

    public static Colour ButtonCTA => Named("buttonCTA");

    public static Colour ButtonDisabled => Named("buttonDisabled");

    public static Colour GetTabOpenColour => Named("tabOpen");

    public static Colour GetTabClosedColour => Named("tabClosed");

    /// <summary>
    /// The shade becomes part of the name, so 2 asks for "pinks2". It isn't checked here: pass only
    /// shades that the list holds.
    /// </summary>
    public static Colour GetPinks(int shade) => Named($"pinks{shade}");

    public static Colour GetBlues(int shade) => Named($"blues{shade}");

    public static Colour GetGreens(int shade) => Named($"greens{shade}");

    public static Colour GetYellows(int shade) => Named($"yellows{shade}");

    public static Colour GetGreys(int shade) => Named($"greys{shade}");

    /// <summary>
    /// A currency without a case of its own gets the soft currency's colour, so a new type works
    /// without a change here.
    /// </summary>
    public static Colour GetCurrencyTextColour(CurrencyType type) => Named(type switch
    {
        CurrencyType.Premium => "premiumCurrencyText",
        CurrencyType.Prestige => "prestigeCurrencyText",
        CurrencyType.LevelCapCurrency => "levelCapCurrencyText",
        CurrencyType.AdTicket => "adSkipTicketText",
        CurrencyType.SocialGift => "socialGiftCurrencyText",
        _ => "softCurrencyText"
    });

    /// <summary>
    /// White stands in only while there is no list; a name that the list lacks is left to
    /// GetColour.
    /// </summary>
    private static Colour Named(string name) => MasterColourList.Instance?.GetColour(name).Colour ?? Colour.White;
}
