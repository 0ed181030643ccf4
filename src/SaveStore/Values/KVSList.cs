/*
 * Holds nullable typed values by position and counts as modified when its own methods changed the
 * list or when a value inside reports a change. Its flag covers adding, removing and clearing,
 * while KVSNesting asks those values that track changes themselves. Setting IsModified hands the
 * same state down to them, so one call marks the whole content.
 */
namespace CrumbClub.SaveStore;

/// <summary>An ordered list of typed values. Notices every change inside.</summary>
public sealed class KVSList : IKVSValue, IKVSTrackModifications
{
    private bool m_hasModifications;

    public int Count => Values.Count;

    internal List<IKVSValue?> Values { get; init; } = [];

    bool IKVSTrackModifications.IsModified
    {
        get => m_hasModifications || KVSNesting.IsAnyModified(Values);
        set
        {
            m_hasModifications = value;
            KVSNesting.MarkAll(Values, value);
        }
    }

    public void AddString(string? value) => AddValue<KVSValueString, string?>(value);

    public string? GetString(int index) => GetValue<KVSValueString, string?>(index);

    public void AddValue<TKvsValue, TReturn>(TReturn value)
        where TKvsValue : class, IKVSValue, IUpdatableKVSValue<TReturn>, new()
    {
        var created = new TKvsValue();
        created.Update(value);
        Values.Add(created);
        m_hasModifications = true;
    }

    /// <summary>
    /// A null entry gives default, and an entry of another type throws KVSTypeException instead of
    /// being converted.
    /// </summary>
    public TReturn? GetValue<TKvsValue, TReturn>(int index)
        where TKvsValue : class, IKVSValue, IUpdatableKVSValue<TReturn>, new()
        => Values[index] is { } found ? KVSNesting.Expect<TKvsValue>(found).Value : default;

    public void RemoveAt(int index)
    {
        Values.RemoveAt(index);
        // A removed value can no longer report anything, so the list itself has to remember the
        // change.
        m_hasModifications = true;
    }

    public void Clear()
    {
        Values.Clear();
        m_hasModifications = true;
    }
}
