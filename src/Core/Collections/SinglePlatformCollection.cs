namespace CrumbClub.Core;

/// <summary>Entries that are meant for one platform.</summary>
public class SinglePlatformCollection<EntryType>
{
    public PlatformUtility.Platform TargetPlatform { get; init; }

    public List<EntryType> CollectionElements { get; init; } = [];
}
