using System.Text;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>Puts small icons into texts.</summary>
public static class RichTextIconFormatter
{
    private const int c_starsInARow = 5;

    /// <summary>In units of the font size.</summary>
    private const float c_tightSpacing = -0.4f;

    /// <summary>Five stars of one kind, then five in which the next kind takes over one by one, and so on.</summary>
    private static readonly string[] s_levelCaps = [.. Enumerable.Range(0, 3 * c_starsInARow).Select(Stars)];

    /// <summary>At a party the icon of coins is that of the party's own coins, as on their counter.</summary>
    public static string FormatCurrencyIcon(CurrencyType type) => $"<sprite name={PartyCoins.NameFor($"{Wallet.CheckSoftModeType(type)}")}>";

    public static string FormatCurrencyIconAtStartOfString(CurrencyType type, string value) =>
        FormatCurrencyIcon(type) + value;

    public static string GetTimerIcon(Colour32 colour) => Tinted("Timer", colour);

    public static string FormatEditIcon(string value, Colour32 colour) => $"{Tinted("Edit", colour)} {value}";

    /// <summary>The name on a plate that can be pressed to change it.</summary>
    public static string FormatPencilIcon(string value) => $"<sprite name=Pencil> {value}";

    public static string FormatFoodIcon(bool withOutline, Colour32 colour) =>
        (withOutline ? "<sprite name=FPSOutline>" : "") + Tinted("FPS", colour);

    public static string FormatFoodIcon(string value, bool withOutline, Colour32 colour) =>
        FormatFoodIcon(withOutline, colour) + value;

    /// <summary>The same icon for use after a number, with less room behind it.</summary>
    public static string FormatFoodIconAtEnd(Colour32 colour) => Tinted("FPSEnd", colour);

    public static string FormatTrophyIcon(string value) => $"<sprite name=Trophy>{value}";

    public static string FormatTrophyIconColour(string value, Colour32 colour) => Tinted("TrophyWhite", colour) + value;

    /// <summary>A cat's name behind a small cat.</summary>
    public static string FormatCatIcon(string value) => $"<sprite name=Cat>{value}";

    public static string FormatLockTrophyIcon(string value) => $"<sprite name=Lock><sprite name=TrophyWhite>{value}";

    public static string FormatLockIcon() => "<sprite name=Lock>";

    /// <summary>Stars for a level cap; more than three stand close together.</summary>
    public static string GetLevelCapString(int index, GameText? label)
    {
        if (label != null)
            label.CharacterSpacing = index < 3 ? 0 : c_tightSpacing;
        return s_levelCaps[Math.Clamp(index, 0, s_levelCaps.Length - 1)];
    }

    public static string GetStarLevelString(double index, GameText? label)
    {
        if (label != null)
            label.CharacterSpacing = index > 2 ? c_tightSpacing : 0;
        return s_levelCaps[(int)Math.Clamp(index, 0, s_levelCaps.Length - 1)];
    }

    // The stray quote is part of the game's tags.
    private static string Tinted(string icon, Colour32 colour) =>
        $"<sprite name={icon}\" color=#{colour.R:X2}{colour.G:X2}{colour.B:X2}>";

    private static string Stars(int index)
    {
        string[] kinds = ["", "<sprite name=Star>", "<sprite name=Star2>", "<sprite name=Star3>"];
        var (kind, count) = (index / c_starsInARow, (index % c_starsInARow) + 1);
        var text = new StringBuilder().Insert(0, kinds[kind + 1], count);
        return text.Insert(text.Length, kinds[kind], c_starsInARow - count).ToString();
    }
}
