using CrumbClub.Core;
using MessagePack;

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

    public KeyValueSave(IKeyValueSaveFileStream fileSystem)
    {
        m_fileStream = fileSystem;
        Load();
    }

    /// <summary>Raised once for every save that failed.</summary>
    public event Action<KeyValueIOException>? WriteException;

    public bool HasUnsavedModifications => m_isModified
        || m_chunks.Values.Any(chunk => chunk.IsModified)
        || m_customChunks.Values.Any(chunk => chunk.IsModified);

    private IEnumerable<(uint Id, IKVSChunk Chunk)> AllChunks => m_chunks
        .Select(entry => ((uint)entry.Key, (IKVSChunk)entry.Value))
        .Concat(m_customChunks.Select(entry => ((uint)entry.Key << CUSTOM_BITSHIFT, (IKVSChunk)entry.Value)));

    /// <summary>The record kept under an id, always the same object. What changes in it is saved.</summary>
    public T GetCustomChunk<T>(ushort customChunkId) where T : class, IKVSChunk, new()
    {
        ArgumentOutOfRangeException.ThrowIfZero(customChunkId);
        return FindOrCreate(m_customChunks, customChunkId).Parse<T>();
    }

    /// <summary>Gives up on a record its owner can't read. Its bytes stay in a copy of the save file.</summary>
    public void SetCustomChunkAside(ushort customChunkId)
    {
        m_fileStream.SetAside();
        m_isModified |= m_customChunks.Remove(customChunkId);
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
            WriteTo(m_fileStream);
            m_isModified = false;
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

    /// <summary>Reads the save file, unless that would drop unsaved changes.</summary>
    public void Load(bool forceLoad = false)
    {
        if (HasUnsavedModifications && !forceLoad)
        {
            Log.Warning(LogID.KVS, "Attempted to load with local modifications! Did not load data!");
            return;
        }

        if (m_fileStream.Exists)
        {
            var isSound = TryLoad(m_fileStream.OpenRead());
            m_isModified = false;
            if (isSound)
                return;
        }

        if (m_fileStream.BackupExists)
            RestoreBackup();
        else if (m_fileStream.Exists)
            EraseDamaged("No backup exists! Failed to restore backup,");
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

    /// <summary>Writes everything to another place. The save file still lacks what it lacked before.</summary>
    public void SaveTo(IKeyValueSaveFileStream stream)
    {
        m_isModified = HasUnsavedModifications;
        WriteTo(stream);
    }

    /// <summary>Takes over the chunks of another save; false, with nothing changed, when any of it is damaged.</summary>
    public bool LoadFrom(IKeyValueSaveFileStream stream)
    {
        using var reader = stream.OpenRead();
        var records = new List<(uint Id, byte[] Data)>();
        return TryRead(reader, records, mayEndInZeros: true)
            && TryDecode(records, CheckChunk)
            && TryDecode(records, LoadChunk);
    }

    private static T FindOrCreate<T>(Dictionary<ushort, T> chunks, ushort id) where T : new()
    {
        if (!chunks.TryGetValue(id, out var chunk))
            chunks.Add(id, chunk = new T());
        return chunk;
    }

    private void WriteTo(IKeyValueSaveFileStream stream)
    {
        using var writer = stream.OpenWrite();
        foreach (var (id, chunk) in AllChunks)
        {
            var data = chunk.ToBytes();
            writer.WriteChunk(Digest128.Of(data), data, id);
        }

        writer.Complete();
    }

    private void ReportFailedSave(IOException error)
    {
        Log.Error(LogID.KVS, "Exception when writing to disk! {0}", error.Message);
        var report = new KeyValueIOException(error);
        foreach (var (id, chunk) in AllChunks)
            report.RegisterChunkData(id, chunk.ToBytes().Length);
        WriteException?.Invoke(report);
    }

    private void RestoreBackup()
    {
        Log.Warning(LogID.KVS, "Restoring backup!");
        if (!TryLoad(m_fileStream.OpenBackupRead()))
        {
            EraseDamaged("Failed to restore backup file!");
            return;
        }

        Log.Info(LogID.KVS, "Backup restored, saving back to disk.");
        for (var copies = 0; copies < 2; copies++)
        {
            m_isModified = true;
            Save();
        }
    }

    private void EraseDamaged(string message)
    {
        EraseAll(autoSave: true);
        Log.Error(LogID.KVS, message);
    }

    /// <summary>Loads the records up to the first damaged one; false, with the files kept aside, when there is one.</summary>
    private bool TryLoad(IKeyValueSaveReader source)
    {
        using (source)
        {
            var records = new List<(uint Id, byte[] Data)>();
            var isSound = TryRead(source, records, mayEndInZeros: false);
            if (TryDecode(records, LoadChunk) && isSound)
                return true;
        }

        m_fileStream.SetAside();
        return false;
    }

    private static bool TryRead(IKeyValueSaveReader reader, List<(uint Id, byte[] Data)> records, bool mayEndInZeros)
    {
        var (digest, id, data, isPastEnd) = (default(Digest128), 0u, Array.Empty<byte>(), false);
        try
        {
            while (reader.ReadChunk(ref digest, ref id, ref data))
            {
                if (mayEndInZeros && digest == default && id == 0 && data.Length == 0)
                    isPastEnd = true;
                else if (isPastEnd || digest != Digest128.Of(data))
                    return false;
                else
                    records.Add((id, data));
            }

            return true;
        }
        catch (Exception e) when (e is EndOfStreamException or InvalidDataException)
        {
            return false;
        }
    }

    private static bool TryDecode(List<(uint Id, byte[] Data)> records, Action<uint, byte[]> decode)
    {
        try
        {
            foreach (var (id, data) in records)
                decode(id, data);
            return true;
        }
        catch (MessagePackSerializationException e)
        {
            Log.Error(LogID.KVS, "A chunk of the save can't be read: {0}", e.Message);
            return false;
        }
    }

    private void LoadChunk(uint id, byte[] data)
    {
        if (id < CUSTOM_CHUNKS_START)
            FindOrCreate(m_chunks, (ushort)id).Load(data);
        else
            FindOrCreate(m_customChunks, (ushort)(id >> CUSTOM_BITSHIFT)).Load(data);
    }

    private void CheckChunk(uint id, byte[] data)
    {
        if (id < CUSTOM_CHUNKS_START)
            new KVSChunk().Load(data);
        else if (m_customChunks.TryGetValue((ushort)(id >> CUSTOM_BITSHIFT), out var chunk))
            chunk.Check(data);
    }
}
