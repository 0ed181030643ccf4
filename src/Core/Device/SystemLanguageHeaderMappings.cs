namespace CrumbClub.Core;

/// <summary>Converts between device languages and the language tags of HTTP headers.</summary>
public static class SystemLanguageHeaderMappings
{
    // In the order of the enumeration.
    private static readonly string[] s_tags =
    [
        "af", "ar", "eu", "be", "bg", "ca", "zh-CN", "cs", "da", "nl", "en", "et", "fo", "fi", "fr", "de",
        "el", "he", "hu", "is", "id", "it", "ja", "ko", "lv", "lt", "no", "pl", "pt", "ro", "ru", "sh", "sk",
        "sl", "es", "sv", "th", "tr", "uk", "vi", "zh-CN", "zh-TW", "en",
    ];

    /// <summary>What an Accept-Language header says: the language itself, else English, else anything.</summary>
    public static string GetHeaderStringFromSystemLanguage(SystemLanguage lang)
    {
        var code = GetCodeFromSystemLanguage(lang);
        return code == "en" ? "en,*;q=0.5" : $"{code},en;q=0.7,*;q=0.5";
    }

    /// <summary>The language's short code, such as "de" or "zh-TW"; "en" for one that is not known.</summary>
    public static string GetCodeFromSystemLanguage(SystemLanguage lang) =>
        s_tags[Enum.IsDefined(lang) ? (int)lang : (int)SystemLanguage.Unknown];

    /// <summary>The language for a device's codes, such as "zh" and "TW".</summary>
    public static SystemLanguage GetSystemLanguage(string language, string region)
    {
        // Devices report Norwegian as one of its written forms, Bokmål (nb) or Nynorsk (nn).
        if (language is "nb" or "nn")
            return SystemLanguage.Norwegian;
        var index = Array.IndexOf(s_tags, $"{language}-{region}");
        if (index < 0)
            index = Array.FindIndex(s_tags, tag => tag.Split('-')[0] == language);
        return index < 0 ? SystemLanguage.Unknown : (SystemLanguage)index;
    }
}
