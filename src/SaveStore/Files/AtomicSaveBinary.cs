namespace CrumbClub.SaveStore;

/// <summary>An atomic save of bytes, in a plain file unless told otherwise.</summary>
public sealed class AtomicSaveBinary(string destinationPath, Func<string, FileStream>? create = null) : AAtomicSave(destinationPath)
{
    private FileStream m_file = null!;

    public Stream BinaryStream => m_file;

    protected override void CreateFileStream(string destinationPath) => m_file = (create ?? File.Create)(destinationPath);

    protected override void DisposeFileStream()
    {
        using (m_file)
        {
            if (m_file.CanWrite)
                m_file.Flush(flushToDisk: true);
        }
    }
}
