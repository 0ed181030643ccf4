namespace CrumbClub.SaveStore;

/// <summary>Hands out the records of a save one after the other.</summary>
public interface IKeyValueSaveReader : IDisposable
{
    /// <summary>Reads the next record; false at the end of the data.</summary>
    bool ReadChunk(ref Digest128 hash, ref uint chunkId, ref byte[] data);
}
