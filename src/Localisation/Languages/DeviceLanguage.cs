using CrumbClub.Core;

namespace CrumbClub.Localisation;

/// <summary>Finds the game's language that suits a device.</summary>
internal static class DeviceLanguage
{
    /// <summary>The language for a device's codes, such as "de" and "AT"; english when there is none.</summary>
    public static string KeyFor(string language, string region)
    {
        (language, region) = (language.ToLowerInvariant(), region.ToUpperInvariant());
        return language switch
        {
            ['m', 's', ..] => "malay",
            "es" when region is "MX" or "US" => "spanish_mexican",
            "zh" => region is "TW" or "HK" or "MO" ? "chinese_traditional" : "chinese_simplified",
            "fil" => "filipino",
            ['i', 'd' or 'n', ..] => "indonesian",
            _ => KeyFor(SystemLanguageHeaderMappings.GetSystemLanguage(language, region))
        };
    }

    private static string KeyFor(SystemLanguage language)
    {
        var key = language.ToString().ToLowerInvariant();
        return LocalisationManager.ValidLanguageDetails.ContainsKey(key) ? key : LocalisationManager.ENGLISH;
    }
}
