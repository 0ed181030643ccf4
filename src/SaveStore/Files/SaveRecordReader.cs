using System.Text;

namespace CrumbClub.SaveStore;

/// <summary>Reads save records from any stream that knows its length.</summary>
public sealed class SaveRecordReader(Stream stream) : IKeyValueSaveReader
{
    private const int c_emptyRecordBytes = 9;

    private readonly BinaryReader m_reader = new(stream, Encoding.UTF8);

    private long Remaining => stream.Length - stream.Position;

    /// <summary>Reads the next record. Fewer than nine zero bytes at the end read as an empty record, as nine of them do.</summary>
    public bool ReadChunk(ref Digest128 hash, ref uint chunkId, ref byte[] data)
    {
        (hash, chunkId, data) = (default, 0, []);
        if (Remaining <= 0)
            return false;
        if (Remaining < c_emptyRecordBytes)
        {
            if (m_reader.ReadBytes(c_emptyRecordBytes).Any(part => part != 0))
                throw new EndOfStreamException("The save ends inside a record's header.");
            return true;
        }

        chunkId = m_reader.ReadUInt32();
        var digestText = Encoding.UTF8.GetString(ReadBytes(m_reader.ReadByte()));
        Digest128.TryParse(digestText, out hash);
        data = ReadBytes(m_reader.ReadInt32());
        return true;
    }

    public void Dispose() => m_reader.Dispose();

    private byte[] ReadBytes(int count)
    {
        if (count < 0)
            throw new InvalidDataException("A save record has a negative length.");
        return m_reader.ReadBytes((int)Math.Min(count, Remaining));
    }
}
