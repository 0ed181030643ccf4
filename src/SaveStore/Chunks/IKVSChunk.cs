namespace CrumbClub.SaveStore;

/// <summary>What the store writes as one record of the save.</summary>
public interface IKVSChunk : IKVSTrackModifications
{
    /// <summary>The serialised chunk, cached as long as nothing changed unless forced.</summary>
    byte[] ToBytes(bool forceReserialize = false);

    /// <summary>Replaces the contents. Bytes that can't be read throw and change nothing.</summary>
    void Load(byte[] data);
}
