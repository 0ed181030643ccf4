namespace CrumbClub.SaveStore;

/// <summary>The result of reading one copy of a save: whether it exists, whether it is damaged, and its records.</summary>
internal sealed class SaveCopy
{
    private readonly List<SaveRecord> m_records = [];

    private SaveCopy()
    {
    }

    public IReadOnlyList<SaveRecord> Records => m_records;

    public bool Exists { get; private init; }

    /// <summary>Whether all records match their digests. Missing records are found only by a seal or by comparing two copies.</summary>
    public bool IsSound { get; private set; }

    public bool IsSealed { get; private set; }

    /// <summary>Why the system didn't let it be read.</summary>
    public Exception? Failure { get; private set; }

    public static SaveCopy Read(bool exists, Func<IKeyValueSaveReader> open, bool mayEndInZeros = false)
    {
        var copy = new SaveCopy { Exists = exists };
        if (!exists)
            return copy;

        try
        {
            using var reader = open();
            copy.IsSound = copy.TryRead(reader, mayEndInZeros) && copy.TryBreakSeal();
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

    /// <summary>Marks the copy as damaged because a record can't be decoded.</summary>
    public void Reject() => IsSound = false;

    /// <summary>
    /// Marks the copy as damaged if it has no records: the game never writes such a file, but a failing disk may leave one.
    /// </summary>
    public void RejectEmpty() => IsSound &= m_records.Count > 0;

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
