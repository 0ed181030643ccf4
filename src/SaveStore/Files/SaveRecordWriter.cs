using System.Text;

namespace CrumbClub.SaveStore;

/// <summary>Appends save records to a stream. Disposing of the writer closes the stream.</summary>
public sealed class SaveRecordWriter(Stream stream) : IKeyValueSaveWriter
{
    private readonly BinaryWriter m_writer = new(stream, Encoding.UTF8);

    public void WriteChunk(Digest128 hash, byte[] data, uint chunkId)
    {
        m_writer.Write(chunkId);
        m_writer.Write(hash.ToString());
        m_writer.Write(data.Length);
        m_writer.Write(data);
    }

    public void Complete() => m_writer.Flush();

    public void Dispose() => m_writer.Dispose();
}
