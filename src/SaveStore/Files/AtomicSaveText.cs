using CrumbClub.Engine;

namespace CrumbClub.SaveStore;

/// <summary>An atomic save of text, for the player alone.</summary>
public sealed class AtomicSaveText(string destinationPath) : AAtomicSave(destinationPath)
{
    private FileStream m_file = null!;

    public StreamWriter StreamWriter { get; private set; } = null!;

    protected override void CreateFileStream(string destinationPath)
    {
        m_file = SystemFiles.OpenPrivate(destinationPath, FileMode.CreateNew);
        StreamWriter = new StreamWriter(m_file);
    }

    protected override void DisposeFileStream()
    {
        using (StreamWriter)
        {
            StreamWriter.Flush();
            m_file.Flush(flushToDisk: true);
        }
    }
}
