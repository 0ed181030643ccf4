namespace CrumbClub.Localisation;

/// <summary>Finds the game's language that suits a device.</summary>
internal static class DeviceLanguage
{
    private static readonly Dictionary<string, string> s_keys = new(StringComparer.OrdinalIgnoreCase)
    {
        ["ar"] = "arabic",
        ["da"] = "danish",
        ["de"] = "german",
        ["el"] = "greek",
        ["fi"] = "finnish",
        ["fil"] = "filipino",
        ["fr"] = "french",
        ["it"] = "italian",
        ["ja"] = "japanese",
        ["ko"] = "korean",
        ["nb"] = "norwegian",
        ["nl"] = "dutch",
        ["nn"] = "norwegian",
        ["no"] = "norwegian",
        ["pl"] = "polish",
        ["pt"] = "portuguese",
        ["ru"] = "russian",
        ["sv"] = "swedish",
        ["th"] = "thai",
        ["tr"] = "turkish",
        ["uk"] = "ukrainian",
        ["vi"] = "vietnamese",
    };

    /// <summary>The language for a device's codes, such as "de" and "AT"; english when there is none.</summary>
    public static string KeyFor(string language, string region)
    {
        bool Is(string text, params ReadOnlySpan<string> choices)
        {
            foreach (var choice in choices)
                if (text.Equals(choice, StringComparison.OrdinalIgnoreCase))
                    return true;
            return false;
        }

        bool StartsWith(string start) => language.StartsWith(start, StringComparison.OrdinalIgnoreCase);

        if (StartsWith("ms"))
            return "malay";
        if (Is(language, "es"))
            return Is(region, "MX", "US") ? "spanish_mexican" : "spanish";
        if (Is(language, "zh"))
            return Is(region, "TW", "HK", "MO") ? "chinese_traditional" : "chinese_simplified";
        if (StartsWith("id") || StartsWith("in"))
            return "indonesian";
        return s_keys.GetValueOrDefault(language, LocalisationManager.ENGLISH);
    }
}
