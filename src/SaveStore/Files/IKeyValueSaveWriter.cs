namespace CrumbClub.SaveStore;

/// <summary>Takes the records of one save. Only a completed writer replaces the old save when it closes.</summary>
public interface IKeyValueSaveWriter : IDisposable
{
    void WriteChunk(Digest128 hash, byte[] data, uint chunkId);

    /// <summary>Says that every record was written.</summary>
    void Complete();
}
