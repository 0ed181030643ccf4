/*
 * Keeps one manifest's texts in a dictionary of its own and answers lookups from it. Load and
 * LoadAsync check the manifest and the language, let the manifest fill its LoadedData, and then
 * share TakeLoadedData, which moves the entries over and has the manifest unload. Lookups fail
 * until one load has succeeded.
 */
using System.Diagnostics.CodeAnalysis;
using CrumbClub.Core;

namespace CrumbClub.Localisation;

/// <summary>The texts of one manifest in the language loaded last. A load that fails changes none of them.</summary>
public sealed class LocalisationSet(LocalisationManifest? localizationManifest)
{
    private const string c_unableToLoad = "Unable to load language resource : {0} for {1}";

    /// <summary>
    /// Null until the first load succeeds; later loads clear and refill the same dictionary.
    /// </summary>
    private Dictionary<string, StringTableEntry>? m_stringTable;

    public LocalisationManifest? Manifest { get; } = localizationManifest;

    public bool StringsLoaded => m_stringTable != null;

    /// <summary>
    /// A set without a manifest ranks at 0.
    /// </summary>
    public int SortingOrder => Manifest?.SortingOrder ?? 0;

    /// <summary>Adds the manifest's languages that the list doesn't hold yet.</summary>
    public void GetSupportedLanguages(List<string> languages)
    {
        foreach (var language in Manifest?.SupportedLanguages ?? [])
            if (!languages.Contains(language))
                languages.Add(language);
    }

    /// <summary>Loads a language before it returns; only tables that come with the game can do that.</summary>
    public bool Load(string language)
    {
        if (Manifest == null)
        {
            Log.Error(LogID.Localisation, "Manifest is null, cannot load localisation");
            return false;
        }
        if (Manifest is not LocalisationBaseManifest manifest)
        {
            Log.Warning(LogID.Localisation, "Cannot load streaming resource with blocking call : {0} for {1}", language, Manifest.Name);
            return false;
        }
        // Unlike LoadAsync, this refuses an unsupported language without logging.
        if (!manifest.SupportedLanguages.Contains(language))
            return false;

        // The returned table can be ignored, because Load also stores it in LoadedData, where
        // TakeLoadedData looks for it.
        manifest.Load(language);
        return TakeLoadedData(manifest, language);
    }

    public async Task<bool> LoadAsync(string? language)
    {
        Log.Verbose(LogID.Localisation, "Starting to load {0}", language);
        if (Manifest == null)
        {
            Log.Warning(LogID.Localisation, "Manifest is null");
            return false;
        }
        if (string.IsNullOrEmpty(language))
        {
            Log.Warning(LogID.Localisation, "No language specified for manifest : {0}", Manifest.Name);
            return false;
        }
        if (!Manifest.SupportedLanguages.Contains(language))
        {
            Log.Warning(LogID.Localisation, c_unableToLoad, language, Manifest.Name);
            return false;
        }

        // The dictionary isn't touched before this ends, so lookups during the wait still give the
        // former language.
        await Manifest.LoadAsync(language);
        return TakeLoadedData(Manifest, language);
    }

    public bool TryTranslate(string? id, [NotNullWhen(true)] out string? result)
    {
        result = null;
        if (!string.IsNullOrEmpty(id) && m_stringTable != null && m_stringTable.TryGetValue(id, out var entry))
            result = entry.Value;
        // An entry whose Value is null counts as not found, while an empty text counts as found.
        return result != null;
    }

    /// <summary>Finds a text and fills its placeholders. A text that can't be filled is given as it stands.</summary>
    public bool TryTranslateWithParameter(string? id, [NotNullWhen(true)] out string? result, object?[]? parameters)
    {
        if (!TryTranslate(id, out result))
            return false;

        var text = result;
        try
        {
            // The throw sends null parameters to the catch below, so they are logged like any
            // other formatting failure. As result is assigned only when Format succeeds, it still
            // holds the raw text afterwards.
            result = StringUtils.Format(text, parameters ?? throw new ArgumentNullException(nameof(parameters)));
        }
        catch (Exception exception)
        {
            if (parameters == null)
                Log.Warning(LogID.Localisation, "Exception while formatting string id: {0}, format string: {1}, parameters: null. E: {2}", id, text, exception);
            else
                Log.Warning(LogID.Localisation, "Exception while formatting string id: {0}, format string: {1}, parameters: {2}. E: {3}", id, text, parameters.Length, exception);
        }
        return true;
    }

    private bool TakeLoadedData(LocalisationManifest manifest, string language)
    {
        // Tested before the dictionary is cleared; this order is what keeps the former texts when
        // a load fails.
        if (manifest.LoadedData is not { } table)
        {
            Log.Warning(LogID.Localisation, c_unableToLoad, language, manifest.Name);
            return false;
        }

        if (m_stringTable == null)
            m_stringTable = new Dictionary<string, StringTableEntry>(table.Strings.Count);
        else
            m_stringTable.Clear();
        // The first entry of a key wins: with "a" given as "1" and then as "2", lookups give "1"
        // and the second is logged. The load still counts as a success.
        foreach (var entry in table.Strings)
            if (!m_stringTable.TryAdd(entry.Key, entry))
                Log.Error(LogID.Localisation, "Key {0} already in localisation dict", entry.Key);
        // The dictionary refers to the entries themselves, so they outlive the manifest's table.
        manifest.Unload();
        return true;
    }
}
