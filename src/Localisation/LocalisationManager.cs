using System.Globalization;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.SaveStore;
using CrumbClub.UiToolkit;

namespace CrumbClub.Localisation;

/// <summary>Knows the current language and all texts in it, and tells when it changes.</summary>
public partial class LocalisationManager : Singleton<LocalisationManager>
{
    internal const string ENGLISH = "english";

    private const string LANGUAGE_KEY = "Ostrel.Localisation.CurrentLanguage";

    [ThreadStatic]
    private static Listeners<Action>? s_followers;

    private readonly List<LocalisationSet> m_localizationSets = [];
    private LocalisationSet m_baseLocSet = new(null);
    private List<string>? m_supportedLanguages;
    private string? m_currentLanguage;
    private LanguageDetails m_currentLanguageDetails = ValidLanguageDetails[ENGLISH];

    /// <summary>Raised when the texts have changed. Like the scene tree, it belongs to the thread that runs the game.</summary>
    public static event Action? OnLanguageChangedEvent
    {
        add => (s_followers ??= new()).Add(value);
        remove => s_followers?.Remove(value);
    }

    /// <summary>Details of all known languages, by key. Not all of them have texts.</summary>
    public static IReadOnlyDictionary<string, LanguageDetails> ValidLanguageDetails { get; } = LanguageCatalogue.Read();

    /// <summary>The key of the current language. Setting it loads nothing; see <see cref="ChangeLanguage"/>.</summary>
    public string? CurrentLanguage
    {
        get => m_currentLanguage;
        set => m_currentLanguage = value;
    }

    public LanguageDetails CurrentLanguageDetails => m_currentLanguageDetails;

    public CultureInfo CultureInfo => m_currentLanguageDetails.CultureInfo;

    public BidiMode GlobalBidiMode => m_currentLanguageDetails.BidiMode;

    /// <summary>Despite its name: whether the player has chosen a language.</summary>
    public bool IsSystemDefault => PlayerPreferences.Has(LANGUAGE_KEY);

    /// <summary>The languages that have texts, in alphabetical order.</summary>
    public List<string> SupportedLanguages
    {
        get
        {
            if (m_supportedLanguages == null)
            {
                m_supportedLanguages = [];
                foreach (var set in m_localizationSets)
                    set.GetSupportedLanguages(m_supportedLanguages);
                m_supportedLanguages.Sort(StringComparer.Ordinal);
            }
            return m_supportedLanguages;
        }
    }

    private string PreferredLanguage => PlayerPreferences.GetString(LANGUAGE_KEY) ?? GetSystemLocale();

    /// <summary>What the game knows of a language; one it doesn't know gets a record with nothing but the title.</summary>
    public static LanguageDetails GetLanguageDetails(string language)
    {
        if (ValidLanguageDetails.TryGetValue(language, out var details))
            return details;
        EngineLog.Error("Can't find language detail: " + language);
        return new LanguageDetails { Title = language };
    }

    /// <summary>Loads everything anew in the player's or the device's language, or else in English.</summary>
    public async Task InitialiseAsync()
    {
        m_localizationSets.Clear();
        m_localizationSets.Add(m_baseLocSet);
        var language = PreferredLanguage;
        // Falls back here, since a failed load would log a warning, and a device language without texts is nothing unusual.
        if (m_baseLocSet.Manifest?.SupportedLanguages.Contains(language) == false)
            language = ENGLISH;
        m_currentLanguage = null;
        if (!await LoadAsync(language))
            await LoadAsync(ENGLISH);
    }

    /// <summary>Loads all texts in another language. The choice lasts until the game ends unless it is saved.</summary>
    public async Task ChangeLanguage(string language)
    {
        var previous = m_currentLanguage;
        if (!await LoadAsync(language) && previous != null)
            await LoadAsync(previous);
    }

    /// <summary>True when at least some texts are now in that language; false when nothing changed.</summary>
    public async Task<bool> LoadAsync(string language)
    {
        if (language == m_currentLanguage)
            return false;

        var successCount = 0;
        var count = m_localizationSets.Count;
        for (var i = 0; i < count && i < m_localizationSets.Count; i++)
            if (await m_localizationSets[i].LoadAsync(language))
                successCount++;
        if (successCount < 1)
        {
            Log.Warning(LogID.Localisation, "successCount < 1, no successes: {0}", successCount);
            return false;
        }

        m_currentLanguage = language;
        UpdateLanguage();
        return true;
    }

    public void SaveLanguageSetting()
    {
        if (m_currentLanguage != null)
            PlayerPreferences.SetString(LANGUAGE_KEY, m_currentLanguage);
        PlayerPreferences.Save();
    }

    /// <summary>Forgets the player's choice and goes back to the device's language.</summary>
    public void ResetLanguageSetting()
    {
        PlayerPreferences.Delete(LANGUAGE_KEY);
        PlayerPreferences.Save();
        _ = InitialiseAsync();
    }

    /// <summary>The language that suits the device.</summary>
    public virtual string GetSystemLocale() => DeviceLanguage.KeyFor(Parameters.Language, Parameters.Locale);

    protected override void OnWake()
    {
        base.OnWake();
        m_baseLocSet = new LocalisationSet(LocalisationBaseManifest.LoadResource());
        m_currentLanguage = PreferredLanguage;
        if (!m_baseLocSet.Load(m_currentLanguage))
        {
            m_currentLanguage = ENGLISH;
            m_baseLocSet.Load(ENGLISH);
        }
        m_localizationSets.Add(m_baseLocSet);
        UpdateLanguage();
    }

    private void UpdateLanguage()
    {
        m_currentLanguageDetails = GetLanguageDetails(m_currentLanguage!);
        GameText.RunAs(GlobalBidiMode);
        TellFollowers();
    }

    private static void TellFollowers()
    {
        foreach (var tell in s_followers?.All ?? [])
            tell.Tell();
    }
}
