namespace CrumbClub.Localisation;

/// <summary>A family of string tables: which languages it has, where they lie, and how high it ranks in lookups.</summary>
public abstract class LocalisationManifest(string name, int sortingOrder, IReadOnlyList<string> supportedLanguages)
{
    protected const string ASSET_NAME_FORMAT = "strings_{0}";

    public string Name { get; } = name;

    /// <summary>What the last load produced, or null.</summary>
    public StringTableData? LoadedData { get; protected set; }

    /// <summary>Sets of a higher order are asked first.</summary>
    public int SortingOrder { get; } = sortingOrder;

    public IReadOnlyList<string> SupportedLanguages { get; } = supportedLanguages;

    public abstract Task LoadAsync(string language);

    public abstract void Unload();
}
