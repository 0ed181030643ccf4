namespace CrumbClub.Core;

/// <summary>Lists of entries by platform; only those for the current platform are used.</summary>
public class PlatformSpecificCollection<SinglePlatformCollection_Type, EntryType>
    where SinglePlatformCollection_Type : SinglePlatformCollection<EntryType>
{
    public List<SinglePlatformCollection_Type> AllPlatformCollections { get; init; } = [];

    /// <summary>The entries for this platform; a new empty list when there are none.</summary>
    public List<EntryType> GetCurrentPlatformEntries() =>
        AllPlatformCollections.Find(static collection => collection.TargetPlatform == PlatformUtility.GetActivePlatform())
            ?.CollectionElements ?? [];
}
