namespace CrumbClub.Game.Shell;

/// <summary>Draws coins as the party's own on other pictures, too, while the player is at one.</summary>
internal static class PartyCoins
{
    /// <summary>Drawings that have such a second version.</summary>
    private static readonly string[] s_names = [nameof(CurrencyType.SoftSubNodeValue), "icon_coins", "icon_trophy_coins", "skill_3"];

    /// <param name="name">Of a drawing or of a text's icon, with or without its folder.</param>
    public static string NameFor(string name) =>
        ModeManager.Current == ModeType.EventMode && Array.Exists(s_names, end => name.EndsWith(end, StringComparison.Ordinal))
            ? $"{name}_party"
            : name;
}
