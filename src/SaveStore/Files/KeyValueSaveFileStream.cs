namespace CrumbClub.SaveStore;

/// <summary>A save file in a folder, with its backup and the temporary file it is written to first.</summary>
public sealed class KeyValueSaveFileStream : IKeyValueSaveFileStream
{
    public const string EXTENSION = ".sav";

    private const string c_damaged = ".bad";

    private readonly string m_filePath;

    public KeyValueSaveFileStream(string fileName)
        : this(fileName, SaveFolder.Path)
    {
    }

    public KeyValueSaveFileStream(string fileName, string basePath)
        => m_filePath = Path.Combine(basePath, fileName + EXTENSION);

    public bool Exists => File.Exists(m_filePath);

    public bool BackupExists => File.Exists(BackupPath);

    private string BackupPath => m_filePath + AAtomicSave.BACKUP;

    public IKeyValueSaveReader OpenRead() => new SaveRecordReader(File.OpenRead(m_filePath));

    public IKeyValueSaveReader OpenBackupRead() => new SaveRecordReader(File.OpenRead(BackupPath));

    public IKeyValueSaveWriter OpenWrite() => new Writer(m_filePath);

    public void DeleteFile()
    {
        File.Delete(m_filePath);
        File.Delete(BackupPath);
        File.Delete(m_filePath + AAtomicSave.TEMPORARY);
    }

    public void SetAside()
    {
        KeepCopy(m_filePath);
        KeepCopy(BackupPath);
    }

    private static void KeepCopy(string path)
    {
        if (!File.Exists(path))
            return;

        var copy = path + c_damaged;
        for (var number = 2; File.Exists(copy); number++)
        {
            if (File.ReadAllBytes(copy).AsSpan().SequenceEqual(File.ReadAllBytes(path)))
                return;
            copy = path + c_damaged + number;
        }

        File.Copy(path, copy);
    }

    private sealed class Writer : IKeyValueSaveWriter
    {
        private readonly AtomicSaveBinary m_file;
        private readonly SaveRecordWriter m_records;

        public Writer(string path)
        {
            m_file = new AtomicSaveBinary(path);
            m_records = new SaveRecordWriter(m_file.BinaryStream);
        }

        public void WriteChunk(Digest128 hash, byte[] data, uint chunkId) => m_records.WriteChunk(hash, data, chunkId);

        public void Complete()
        {
            m_records.Complete();
            m_file.Complete();
        }

        public void Dispose() => m_file.Dispose();
    }
}
