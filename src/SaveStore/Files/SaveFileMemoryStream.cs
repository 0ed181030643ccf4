namespace CrumbClub.SaveStore;

/// <summary>A whole save as one block of bytes in memory.</summary>
public sealed class SaveFileMemoryStream(MemoryStream stream) : IKeyValueSaveFileStream
{
    public bool Exists => true;

    public bool BackupExists => false;

    public IKeyValueSaveReader OpenRead() => new SaveRecordReader(stream);

    public IKeyValueSaveReader OpenBackupRead() => OpenRead();

    public IKeyValueSaveWriter OpenWrite() => new SaveRecordWriter(stream);

    public void DeleteFile()
    {
    }

    /// <summary>The buffer with its spare capacity: zero bytes, which a reader takes as the end.</summary>
    public byte[] GetBytes() => stream.GetBuffer();
}
