using CrumbClub.Core;

namespace CrumbClub.Localisation;

/// <summary>The tables that come with the game.</summary>
public sealed class LocalisationBaseManifest(int sortingOrder, IReadOnlyList<string> supportedLanguages)
    : LocalisationManifest(LOC_MANIFEST_NAME, sortingOrder, supportedLanguages)
{
    private const string LOC_MANIFEST_NAME = "BaseLocalisationManifest";
    private const string LOC_DATA_PATH = "BaseLocalisation/{0}";

    private static readonly StringTableFolder s_resources =
        new(Path.Combine(AppContext.BaseDirectory, "content", "strings"));

    /// <summary>Reads the manifest that comes with the game; null when it is missing.</summary>
    public static LocalisationBaseManifest? LoadResource()
    {
        using var document = s_resources.Read(StringUtils.Format(LOC_DATA_PATH, LOC_MANIFEST_NAME));
        if (document == null)
            return null;
        var order = document.RootElement.GetProperty("sortingOrder").GetInt32();
        var languages = document.RootElement.GetProperty("supportedLanguages").EnumerateArray();
        return new LocalisationBaseManifest(order, [.. languages.Select(language => language.GetString()!)]);
    }

    /// <summary>Loads a language's table before it returns; null when there is none.</summary>
    public StringTableData? Load(string language) =>
        LoadedData = s_resources.Load(StringUtils.Format(LOC_DATA_PATH, StringUtils.Format(ASSET_NAME_FORMAT, language)));

    /// <summary>Loads the table synchronously, as it is small and on disk.</summary>
    public override Task LoadAsync(string language)
    {
        Load(language);
        return Task.CompletedTask;
    }

    public override void Unload() => LoadedData = null;
}
