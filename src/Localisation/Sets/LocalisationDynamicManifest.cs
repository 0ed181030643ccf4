/*
 * Serves string tables from a folder that is handed over at run time. Initialise must come before
 * LoadAsync, which otherwise has no folder to read.
 */
using CrumbClub.Core;

namespace CrumbClub.Localisation;

/// <summary>Tables that came to the game after it was built.</summary>
public sealed class LocalisationDynamicManifest(string name, int sortingOrder, IReadOnlyList<string> supportedLanguages)
    : LocalisationManifest(name, sortingOrder, supportedLanguages)
{
    private StringTableFolder? m_assetBundle;

    public void Initialise(StringTableFolder assetBundle) => m_assetBundle = assetBundle;

    public override Task LoadAsync(string language)
    {
        // Without a folder this stores null, which LocalisationSet takes as a failed load.
        LoadedData = m_assetBundle?.Load(StringUtils.Format(ASSET_NAME_FORMAT, language));
        return Task.CompletedTask;
    }

    public override void Unload() => LoadedData = null;
}
