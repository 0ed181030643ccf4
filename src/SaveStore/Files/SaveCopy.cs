using CrumbClub.Engine;

namespace CrumbClub.SaveStore;

/// <summary>The result of reading one copy of a save: whether it exists, whether it is damaged, and its records.</summary>
internal sealed class SaveCopy
{
    private readonly List<SaveRecord> m_records = [];
    private readonly HashSet<uint> m_unreadable = [];

    private SaveCopy()
    {
    }

    /// <summary>Those that can be decoded, as far as anybody has tried.</summary>
    public IReadOnlyList<SaveRecord> Records => m_records;

    /// <summary>The ids of the records that can't be decoded.</summary>
    public IReadOnlySet<uint> Unreadable => m_unreadable;

    public bool Exists { get; private init; }

    /// <summary>Whether all records match their digests. Missing records are found only by a seal or by comparing two copies.</summary>
    public bool IsIntact { get; private set; }

    /// <summary>Whether it is intact, and all its records can be decoded.</summary>
    public bool IsSound => IsIntact && m_unreadable.Count == 0;

    public bool IsSealed { get; private set; }

    /// <summary>Why the system didn't let it be read.</summary>
    public Exception? Failure { get; private set; }

    /// <summary>Whether it may be sound, but another program keeps it from being read now.</summary>
    public bool IsHeld => SystemFiles.IsHeld(Failure);

    public static SaveCopy Read(bool exists, Func<IKeyValueSaveReader> open, bool mayEndInZeros = false)
    {
        var copy = new SaveCopy { Exists = exists };
        if (!exists)
            return copy;

        try
        {
            using var reader = open();
            copy.IsIntact = copy.TryRead(reader, mayEndInZeros) && copy.TryBreakSeal();
        }
        catch (Exception e) when (e is EndOfStreamException or InvalidDataException)
        {
            // It is damaged.
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            copy.Failure = e;
        }

        return copy;
    }

    /// <summary>Takes out a record that can't be decoded.</summary>
    public void Reject(SaveRecord record)
    {
        m_records.Remove(record);
        m_unreadable.Add(record.Id);
    }

    /// <summary>
    /// Marks the copy as damaged if it has no records: the game never writes such a file, but a failing disk may leave one.
    /// </summary>
    public void RejectEmpty() => IsIntact &= m_records.Count > 0;

    public bool Has(uint id) => m_records.Exists(record => record.Id == id);

    private bool TryRead(IKeyValueSaveReader reader, bool mayEndInZeros)
    {
        var (digest, id, data, isPastEnd) = (default(Digest128), 0u, Array.Empty<byte>(), false);
        while (reader.ReadChunk(ref digest, ref id, ref data))
        {
            if (mayEndInZeros && digest == default && id == 0 && data.Length == 0)
                isPastEnd = true;
            else if (isPastEnd || digest != Digest128.Of(data))
                return false;
            else
                m_records.Add(new SaveRecord(id, data, digest));
        }

        return true;
    }

    private bool TryBreakSeal()
    {
        var index = m_records.FindIndex(SaveSeal.IsSeal);
        if (index < 0)
            return true;

        var seal = m_records[index];
        m_records.RemoveAt(index);
        IsSealed = seal.Id == SaveSeal.ID && seal.Data.AsSpan().SequenceEqual(SaveSeal.Of(m_records));
        return IsSealed;
    }
}
