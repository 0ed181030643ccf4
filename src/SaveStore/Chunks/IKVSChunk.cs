namespace CrumbClub.SaveStore;

/// <summary>What the store writes as one record of the save.</summary>
public interface IKVSChunk : IKVSTrackModifications
{
    /// <summary>The chunk's bytes: those of last time while nothing changed, unless forced.</summary>
    byte[] ToBytes(bool forceReserialize = false);

    /// <summary>Replaces the contents. Bytes that can't be read throw and change nothing.</summary>
    void Load(byte[] data);
}
