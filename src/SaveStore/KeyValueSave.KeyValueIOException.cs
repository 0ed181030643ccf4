namespace CrumbClub.SaveStore;

public partial class KeyValueSave
{
    /// <summary>Tells why a save failed, and how big each of its chunks was.</summary>
    public sealed class KeyValueIOException(IOException error)
    {
        private readonly List<(uint ChunkId, int SizeBytes)> m_chunkSizes = [];

        public IOException Error { get; } = error;

        /// <summary>Whether this is the first failure since the last successful save.</summary>
        public bool IsNews { get; init; }

        public IReadOnlyList<(uint ChunkId, int SizeBytes)> ChunkSizes => m_chunkSizes;

        public void RegisterChunkData(uint chunkId, int sizeBytes) => m_chunkSizes.Add((chunkId, sizeBytes));
    }
}
