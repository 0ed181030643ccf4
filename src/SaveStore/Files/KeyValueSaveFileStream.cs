namespace CrumbClub.SaveStore;

/// <summary>A save file in a folder, with its backup and the temporary file it is written to first.</summary>
public sealed class KeyValueSaveFileStream : IKeyValueSaveFileStream
{
    public const string EXTENSION = ".sav";

    private const string c_damaged = ".bad";

    private readonly string m_filePath;
    private readonly List<string> m_keptAside = [];

    public KeyValueSaveFileStream(string fileName)
        : this(fileName, SaveFolder.Path)
    {
    }

    public KeyValueSaveFileStream(string fileName, string basePath)
        => m_filePath = Path.Combine(basePath, fileName + EXTENSION);

    public bool Exists => File.Exists(m_filePath);

    public bool BackupExists => File.Exists(BackupPath);

    public IReadOnlyList<string> KeptAside => m_keptAside;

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

    // The damaged files are moved only once the new one is complete, so that a crash at any moment leaves a good file.
    public IKeyValueSaveWriter OpenReplacement(bool isBackupDamaged) => new Writer(m_filePath, () =>
    {
        PutAside(m_filePath);
        if (isBackupDamaged)
            PutAside(BackupPath);
    });

    /// <summary>Renames the file instead of copying it, which works on a full disk, too.</summary>
    private void PutAside(string path)
    {
        if (!File.Exists(path))
            return;

        var kept = path + c_damaged;
        for (var number = 2; Path.Exists(kept); number++)
            kept = path + c_damaged + number;
        File.Move(path, kept);
        m_keptAside.Add(kept);
    }

    private sealed class Writer : IKeyValueSaveWriter
    {
        private readonly AtomicSaveBinary m_file;
        private readonly SaveRecordWriter m_records;

        public Writer(string path, Action? makeRoom = null)
        {
            m_file = new AtomicSaveBinary(path) { MakeRoom = makeRoom };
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
