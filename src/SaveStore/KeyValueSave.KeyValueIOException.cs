namespace CrumbClub.SaveStore;

public partial class KeyValueSave
{
    /// <summary>Tells why a save failed, and how big each of its chunks was.</summary>
    public sealed class KeyValueIOException(IOException error)
    {
        private readonly List<(uint ChunkId, int SizeBytes)> m_chunkSizes = [];

        public IOException Error { get; } = error;

        /// <summary>The save before it went well: this is where the trouble begins.</summary>
        public bool IsNews { get; init; }

        public IReadOnlyList<(uint ChunkId, int SizeBytes)> ChunkSizes => m_chunkSizes;

        public void RegisterChunkData(uint chunkId, int sizeBytes) => m_chunkSizes.Add((chunkId, sizeBytes));
    }
}
