/*
 * Looks texts up by asking the localisation sets in list order, where the first that knows the key
 * wins. Adding a set therefore loads it, sorts the list and then tells the followers, so that
 * labels are rewritten from the new order.
 */
using System.Diagnostics.CodeAnalysis;
using CrumbClub.Core;

namespace CrumbClub.Localisation;

public partial class LocalisationManager
{
    /// <summary>The text of a key, or "#" and the key when no set has it.</summary>
    public string Translate(string? id) => TryTranslate(id, out var text) ? text : Missing(id);

    /// <summary>The text of a key with its placeholders filled.</summary>
    public string TranslateWithParameter(string? id, params object?[]? parameters) =>
        TryTranslateWithParameter(id, out var text, parameters) ? text : Missing(id);

    public bool TryTranslate(string? id, [NotNullWhen(true)] out string? result)
    {
        foreach (var set in m_localizationSets)
            if (set.TryTranslate(id, out result))
                return true;
        result = null;
        return false;
    }

    public bool TryTranslateWithParameter(string? id, [NotNullWhen(true)] out string? result, params object?[]? parameters)
    {
        foreach (var set in m_localizationSets)
            if (set.TryTranslateWithParameter(id, out result, parameters))
                return true;
        result = null;
        return false;
    }

    /// <summary>Adds the texts of a manifest that came later; those of a higher order are asked first.</summary>
    public async Task AddLocalizationSetAsync(LocalisationDynamicManifest manifest)
    {
        if (m_localizationSets.Exists(set => set.Manifest == manifest))
        {
            Log.Error(LogID.Localisation, "Unable to add '{0}' localization set. Duplication found!", manifest.Name);
            return;
        }

        var added = new LocalisationSet(manifest);
        // Joins the list before loading, so a second call with this manifest during the await is
        // caught as a duplicate. Until the sort it stands last and is asked last.
        m_localizationSets.Add(added);
        await added.LoadAsync(m_currentLanguage);
        // Comparing right with left puts the highest order first: 10 is asked before 0. Sort isn't
        // stable, so sets of equal order have no fixed sequence.
        m_localizationSets.Sort(static (left, right) => right.SortingOrder.CompareTo(left.SortingOrder));
        // The language is the same, but keys may now have other texts.
        TellFollowers();
    }

    /// <inheritdoc cref="AddLocalizationSetAsync"/>
    public Task AddLocalizationSet(LocalisationDynamicManifest manifest) => AddLocalizationSetAsync(manifest);

    /// <summary>
    /// Followers aren't told, so a label keeps its text until it is next written.
    /// </summary>
    public void RemoveLocalizationSet(LocalisationDynamicManifest? manifest)
    {
        // Null is ruled out first, or it would match a set that has no manifest.
        var index = manifest == null ? -1 : m_localizationSets.FindIndex(set => set.Manifest == manifest);
        if (index >= 0)
            m_localizationSets.RemoveAt(index);
    }

    private static string Missing(string? id)
    {
        // Having no key is not an error to show, so it gives no "#".
        if (string.IsNullOrEmpty(id))
            return "";
        using var scope = new SharedStringBuilderScope();
        return scope.Builder.Append('#').Append(id).ToString();
    }
}
