namespace CrumbClub.Game.Shell;

/// <summary>Draws coins as the party's own on other pictures, too, while the player is at one.</summary>
internal static class PartyCoins
{
    /// <summary>Drawings, and an icon of texts, that have such a second version.</summary>
    private static readonly string[] s_names =
        ["ui/currency_SoftSubNodeValue", "ui/skill_3", "icons/icon_coins", "icons/icon_trophy_coins", nameof(CurrencyType.SoftSubNodeValue)];

    public static string NameFor(string name) =>
        ModeManager.Current == ModeType.EventMode && s_names.Contains(name) ? $"{name}_party" : name;
}
