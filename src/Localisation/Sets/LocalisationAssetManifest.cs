using CrumbClub.Core;

namespace CrumbClub.Localisation;

/// <summary>Stands in for a package of tables that this build doesn't include: loading it only logs an error.</summary>
public sealed class LocalisationAssetManifest(string name, int sortingOrder, IReadOnlyList<string> supportedLanguages)
    : LocalisationManifest(name, sortingOrder, supportedLanguages)
{
    public override Task LoadAsync(string language)
    {
        Log.Error(LogID.Localisation, "Load called on a LocalisationAssetManifest, but required package is not found");
        return Task.CompletedTask;
    }

    public override void Unload() =>
        Log.Error(LogID.Localisation, "Unload called on a LocalisationAssetManifest, but required package is not found");
}
