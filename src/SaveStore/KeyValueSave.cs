using CrumbClub.Core;

namespace CrumbClub.SaveStore;

/// <summary>
/// Keeps typed values by name, and whole records of their owners' own types, in one file. The file is
/// always a complete save; a damaged one is replaced by its backup.
/// </summary>
public partial class KeyValueSave
{
    public const ushort DEFAULT_CHUNK = 0;
    public const int CUSTOM_BITSHIFT = 16;
    public const uint CUSTOM_CHUNKS_START = 1 << CUSTOM_BITSHIFT;

    private readonly Dictionary<ushort, KVSChunk> m_chunks = [];
    private readonly Dictionary<ushort, KVSCustomChunk> m_customChunks = [];
    private readonly IKeyValueSaveFileStream m_fileStream;
    private bool m_isModified;
    private bool m_isFileDamaged;
    private bool m_isBackupDamaged;
    private HashSet<uint>? m_recordsInFile;

    public KeyValueSave(IKeyValueSaveFileStream fileSystem)
    {
        m_fileStream = fileSystem;
        Load();
    }

    /// <summary>Raised once for every save that failed.</summary>
    public event Action<KeyValueIOException>? WriteException;

    /// <summary>
    /// Raised by <see cref="SaveSoon"/>. The owner of records that must be consistent subscribes, and saves once they are.
    /// </summary>
    public event Action? SaveWanted;

    public bool HasUnsavedModifications => m_isModified
        || m_chunks.Values.Any(chunk => chunk.IsModified)
        || m_customChunks.Values.Any(chunk => chunk.IsModified);

    /// <summary>Whether the last save failed, so that the file lacks what was played since the one before.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>Whether something could be read neither from the save nor from its backup, and began anew.</summary>
    public bool HasLosses { get; private set; }

    /// <summary>The damaged files of this run, each kept for a rescue by hand.</summary>
    public IReadOnlyList<string> FilesKeptAside => m_fileStream.KeptAside;

    private IEnumerable<(uint Id, IKVSChunk Chunk)> AllChunks => m_chunks
        .Select(entry => ((uint)entry.Key, (IKVSChunk)entry.Value))
        .Concat(m_customChunks.Select(entry => ((uint)entry.Key << CUSTOM_BITSHIFT, (IKVSChunk)entry.Value)));

    /// <summary>The record kept under an id, always the same object. What changes in it is saved.</summary>
    public T GetCustomChunk<T>(ushort customChunkId) where T : class, IKVSChunk, new()
    {
        ArgumentOutOfRangeException.ThrowIfZero(customChunkId);
        return FindOrCreate(m_customChunks, customChunkId).Parse<T>();
    }

    /// <summary>
    /// Loads the backup's version of a record that its owner can't read; false when the backup has none or the same one.
    /// The next save keeps the damaged file aside.
    /// </summary>
    public bool RestoreCustomChunk(ushort customChunkId)
    {
        var id = (uint)customChunkId << CUSTOM_BITSHIFT;
        var backup = ReadCopy(m_fileStream.BackupExists, m_fileStream.OpenBackupRead);
        if (!backup.IsIntact || !backup.Has(id) || !m_customChunks.TryGetValue(customChunkId, out var chunk))
            return false;

        var data = backup.Records.Last(record => record.Id == id).Data;
        if (data.AsSpan().SequenceEqual(chunk.ToBytes()))
            return false;

        chunk.Load(data);
        m_isModified = m_isFileDamaged = true;
        return true;
    }

    /// <summary>Drops a record that its owner can't read. The next save keeps the old file, with the record's bytes, aside.</summary>
    public void SetCustomChunkAside(ushort customChunkId)
    {
        if (m_customChunks.Remove(customChunkId))
            m_isModified = m_isFileDamaged = true;
    }

    /// <summary>Writes the save file when anything changed since the last time.</summary>
    public void Save()
    {
        if (!HasUnsavedModifications)
        {
            Log.Warning(LogID.KVS, "Attempted to save with no local modifications, ignoring.");
            return;
        }

        m_isModified = true;
        try
        {
            WriteFile();
            m_isModified = HasFailed = false;
        }
        catch (IOException e)
        {
            ReportFailedSave(e);
        }
        catch (UnauthorizedAccessException e)
        {
            ReportFailedSave(new IOException(e.Message, e));
        }
    }

    /// <summary>
    /// Records a save as failed that its owner couldn't prepare: sets <see cref="HasFailed"/> and raises <see cref="WriteException"/>.
    /// </summary>
    public void NoteFailedSave(Exception fault)
    {
        m_isModified = true;
        ReportFailedSave(new IOException(fault.GetBaseException().Message, fault));
    }

    /// <summary>
    /// Raises <see cref="SaveWanted"/>, or saves at once if it has no subscriber. For code that can't know whether other
    /// records are halfway through a change.
    /// </summary>
    public void SaveSoon()
    {
        if (SaveWanted is { } wanted)
            wanted();
        else
            Save();
    }

    /// <summary>Reads the save file, unless that would drop unsaved changes.</summary>
    public void Load(bool forceLoad = false)
    {
        if (HasUnsavedModifications && !forceLoad)
        {
            Log.Warning(LogID.KVS, "Attempted to load with local modifications! Did not load data!");
            return;
        }

        var main = ReadCopy(m_fileStream.Exists, m_fileStream.OpenRead);
        var backup = ReadCopy(m_fileStream.BackupExists, m_fileStream.OpenBackupRead);
        if (main.Exists && backup.Exists)
        {
            main.RejectEmpty();
            backup.RejectEmpty();
        }

        var isWhole = main.IsSound && (!backup.IsSound || HasAllOf(main, backup));
        if (isWhole)
            Take(main);
        else if (backup.IsSound && !main.IsHeld)
            RestoreBackup(backup);
        else if ((main.Failure ?? backup.Failure) is { } failure)
            throw new IOException(failure.Message, failure);
        else if (main.IsIntact || backup.IsIntact)
            TakeReadable(main, backup);
        else if (main.Exists || backup.Exists)
            EraseDamaged(backup.Exists);
    }

    public void EraseChunk(ushort chunk = DEFAULT_CHUNK, bool autoSave = false)
    {
        m_isModified |= m_chunks.Remove(chunk);
        if (autoSave)
            Save();
    }

    public void EraseAll(bool autoSave = false)
    {
        m_isModified |= m_chunks.Count + m_customChunks.Count > 0;
        m_chunks.Clear();
        m_customChunks.Clear();
        if (autoSave)
            Save();
    }

    /// <summary>Deletes the save file and its backup. What is in memory stays.</summary>
    public void DeleteFile() => m_fileStream.DeleteFile();

    /// <summary>Writes everything to another stream. Unsaved changes still count as unsaved, as the save file lacks them.</summary>
    public void SaveTo(IKeyValueSaveFileStream stream)
    {
        m_isModified = HasUnsavedModifications;
        Write(stream.OpenWrite(), isSealed: true);
    }

    /// <summary>Takes over the chunks of another save; false, with nothing changed, when it isn't whole.</summary>
    public bool LoadFrom(IKeyValueSaveFileStream stream)
    {
        if (!TryReadWhole(stream, out var copy))
            return false;
        Load(copy.Records);
        m_isModified = true;
        return true;
    }

    /// <summary>Whether <see cref="LoadFrom"/> would take that save over.</summary>
    public bool CanLoadFrom(IKeyValueSaveFileStream stream) => TryReadWhole(stream, out _);

    private static T FindOrCreate<T>(Dictionary<ushort, T> chunks, ushort id) where T : new()
    {
        if (!chunks.TryGetValue(id, out var chunk))
            chunks.Add(id, chunk = new T());
        return chunk;
    }
}
