namespace CrumbClub.SaveStore;

/// <summary>What was found where a save should be: all its records, or a damaged one, or none.</summary>
internal sealed class SaveCopy
{
    private readonly List<SaveRecord> m_records = [];

    private SaveCopy()
    {
    }

    public IReadOnlyList<SaveRecord> Records => m_records;

    public bool Exists { get; private init; }

    /// <summary>Each record is what was written. Whether one is missing only a seal or another copy can tell.</summary>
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

    /// <summary>Counts it as damaged: nobody can make sense of a record.</summary>
    public void Reject() => IsSound = false;

    /// <summary>Counts it as damaged if it has no records: no game saves nothing, but a failing disk leaves such files.</summary>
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
