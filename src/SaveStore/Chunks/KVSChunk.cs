namespace CrumbClub.SaveStore;

/// <summary>A chunk of typed values by name.</summary>
public sealed class KVSChunk : AKVSChunk<KVSDictionary>
{
    public override bool IsModified
    {
        get => ((IKVSTrackModifications)Data).IsModified;
        set => ((IKVSTrackModifications)Data).IsModified = value;
    }
}
