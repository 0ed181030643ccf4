using CrumbClub.Engine;

namespace CrumbClub.SaveStore;

/// <summary>An atomic save of bytes, for the player alone unless told otherwise.</summary>
public sealed class AtomicSaveBinary(string destinationPath, Func<string, FileStream>? create = null) : AAtomicSave(destinationPath)
{
    private FileStream m_file = null!;

    public Stream BinaryStream => m_file;

    /// <summary>Creates a file with the usual rights, for folders that others may share.</summary>
    public static FileStream CreateShared(string path) => new(path, FileMode.CreateNew);

    protected override void CreateFileStream(string destinationPath) =>
        m_file = create?.Invoke(destinationPath) ?? SystemFiles.OpenPrivate(destinationPath, FileMode.CreateNew);

    protected override void DisposeFileStream()
    {
        using (m_file)
        {
            if (m_file.CanWrite)
                m_file.Flush(flushToDisk: true);
        }
    }
}
