using CrumbClub.Core;
using MessagePack;

namespace CrumbClub.SaveStore;

// A record's digest doesn't cover its id, nor does it show that other records are missing. So a file that lacks a record of
// its backup counts as damaged, and a save that changes the set of records is written twice, to update the backup as well.
public partial class KeyValueSave
{
    /// <summary>How long another program, such as a virus scanner, may hold a file at the start.</summary>
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(3);

    private SaveCopy ReadCopy(bool exists, Func<IKeyValueSaveReader> open)
    {
        SaveCopy copy = null!;
        SpinWait.SpinUntil(() => !(copy = SaveCopy.Read(exists, open)).IsHeld, s_patience);
        RejectUnreadable(copy);
        return copy;
    }

    private bool TryReadWhole(IKeyValueSaveFileStream stream, out SaveCopy copy)
    {
        copy = SaveCopy.Read(stream.Exists, stream.OpenRead, mayEndInZeros: true);
        RejectUnreadable(copy);
        return copy.IsSound && (copy.IsSealed || HasAllOwned(copy));
    }

    /// <summary>A save without a seal must have at least the records that the running game uses.</summary>
    private bool HasAllOwned(SaveCopy copy) =>
        (!m_chunks.ContainsKey(DEFAULT_CHUNK) || copy.Has(DEFAULT_CHUNK))
        && m_customChunks.All(entry => !entry.Value.HasOwner || copy.Has((uint)entry.Key << CUSTOM_BITSHIFT));

    /// <summary>
    /// If each copy has an id that the other lacks, one of them is corrupt: the larger, as nearly all bits of a correct id are zero.
    /// </summary>
    private static bool HasAllOf(SaveCopy main, SaveCopy backup)
    {
        uint[] missing = [.. backup.Records.Select(static record => record.Id).Where(id => !main.Has(id))];
        return missing.Length == 0 || main.Records.Any(record => !backup.Has(record.Id) && record.Id < missing.Min());
    }

    private void RejectUnreadable(SaveCopy copy)
    {
        foreach (var record in copy.Records.ToArray())
        {
            try
            {
                Check(record);
            }
            catch (MessagePackSerializationException e)
            {
                Log.Error(LogID.KVS, "A chunk of the save can't be read: {0}", e.Message);
                copy.Reject(record);
            }
        }
    }

    private void Check(SaveRecord record)
    {
        if (record.Id < CUSTOM_CHUNKS_START)
            new KVSChunk().Load(record.Data);
        else if (m_customChunks.TryGetValue((ushort)(record.Id >> CUSTOM_BITSHIFT), out var chunk))
            chunk.Check(record.Data);
    }

    private void Load(IEnumerable<SaveRecord> records)
    {
        foreach (var (id, data, _) in records)
        {
            if (id < CUSTOM_CHUNKS_START)
                FindOrCreate(m_chunks, (ushort)id).Load(data);
            else
                FindOrCreate(m_customChunks, (ushort)(id >> CUSTOM_BITSHIFT)).Load(data);
        }
    }

    private void Take(SaveCopy main)
    {
        Load(main.Records);
        m_recordsInFile = [.. main.Records.Select(static record => record.Id)];
        m_isModified = false;
    }

    private void RestoreBackup(SaveCopy backup)
    {
        Log.Warning(LogID.KVS, "Restoring backup!");
        Load(backup.Records);
        Log.Info(LogID.KVS, "Backup restored, saving back to disk.");
        m_isModified = m_isFileDamaged = true;
        Save();
    }

    /// <summary>
    /// Takes what can be read of two copies with unreadable records. Nothing is written yet: the owner of another record may
    /// still need the backup.
    /// </summary>
    private void TakeReadable(SaveCopy main, SaveCopy backup)
    {
        var isMainBetter = main.IsIntact && (!backup.IsIntact || HasAllOf(main, backup));
        var (better, other) = isMainBetter ? (main, backup) : (backup, main);
        SaveRecord[] rescued = [.. other.Records.Where(record => better.Unreadable.Contains(record.Id))];
        Load([.. better.Records, .. rescued]);
        HasLosses |= better.Unreadable.Any(id => !better.Has(id) && !other.Has(id));
        m_isModified = m_isFileDamaged = true;
        m_isBackupDamaged = backup.Exists;
    }

    private void EraseDamaged(bool hasBackup)
    {
        EraseAll();
        HasLosses = m_isModified = m_isFileDamaged = m_isBackupDamaged = true;
        Save();
        Log.Error(LogID.KVS, hasBackup ? "Failed to restore backup file!" : "No backup exists! Failed to restore backup,");
    }

    private void WriteFile()
    {
        HashSet<uint> records = [.. AllChunks.Select(static entry => entry.Id)];
        var isWrittenTwice = m_isFileDamaged || m_recordsInFile?.SetEquals(records) == false;
        Write(m_isFileDamaged ? m_fileStream.OpenReplacement(m_isBackupDamaged) : m_fileStream.OpenWrite());
        m_isFileDamaged = m_isBackupDamaged = false;
        if (isWrittenTwice)
            Write(m_fileStream.OpenWrite());
        m_recordsInFile = records;
    }

    private void Write(IKeyValueSaveWriter writer, bool isSealed = false)
    {
        using (writer)
        {
            SaveRecord[] records = [.. AllChunks.Select(static entry => new SaveRecord(entry.Id, entry.Chunk.ToBytes()))];
            if (isSealed && records.Length > 1)
                WriteRecord(new SaveRecord(SaveSeal.ID, SaveSeal.Of(records)));
            foreach (var record in records)
                WriteRecord(record);
            writer.Complete();
        }

        void WriteRecord(SaveRecord record) => writer.WriteChunk(record.Digest, record.Data, record.Id);
    }

    private void ReportFailedSave(IOException error)
    {
        var report = new KeyValueIOException(error) { IsNews = !HasFailed };
        HasFailed = true;
        Log.Error(LogID.KVS, "Exception when writing to disk! {0}", error.Message);
        foreach (var (id, chunk) in AllChunks)
            report.RegisterChunkData(id, SizeOf(chunk));
        WriteException?.Invoke(report);
    }

    /// <summary>The chunk's size in bytes; 0 if it can't be serialised, which may be why the save failed.</summary>
    private static int SizeOf(IKVSChunk chunk)
    {
        try
        {
            return chunk.ToBytes().Length;
        }
        catch (MessagePackSerializationException)
        {
            return 0;
        }
    }
}
