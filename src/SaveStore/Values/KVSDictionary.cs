/*
 * Maps names to value objects and knows whether anything in them has changed. Plain types go
 * through GetValue and SetValue, with a value class named for each type; nested dictionaries and
 * lists go through GetObject and SetObject, which hand out the stored object itself. A change to
 * an entry here sets m_hasModifications, while a change inside a nested container is found by
 * asking that container, so it needn't know its parent. Setting IsModified passes the mark on to
 * the values as well.
 */
namespace CrumbClub.SaveStore;

/// <summary>Typed values by name, with dictionaries and lists nested in it. Notices every change inside.</summary>
public sealed class KVSDictionary : IKVSValue, IKVSTrackModifications
{
    /// <summary>
    /// Covers this level only. Code that changes Values directly must set it too, or the change
    /// goes unnoticed.
    /// </summary>
    private bool m_hasModifications;

    /// <summary>
    /// A live view, not a copy: adding a key while enumerating it throws InvalidOperationException.
    /// </summary>
    public Dictionary<string, IKVSValue?>.KeyCollection Keys => Values.Keys;

    internal Dictionary<string, IKVSValue?> Values { get; init; } = [];

    bool IKVSTrackModifications.IsModified
    {
        // After a SetInt in a nested dictionary the own flag is still false, and the second test
        // finds the change.
        get => m_hasModifications || KVSNesting.IsAnyModified(Values.Values);
        set
        {
            m_hasModifications = value;
            // Clearing the own flag alone would leave the getter true as long as a nested
            // container reports a change.
            KVSNesting.MarkAll(Values.Values, value);
        }
    }

    public bool ContainsKey(string key) => Values.ContainsKey(key);

    /// <summary>
    /// The |= runs Remove even when the flag is already set, where || would skip it. A missing key
    /// leaves the flag as it was.
    /// </summary>
    public void RemoveKey(string key) => m_hasModifications |= Values.Remove(key);

    public void Clear()
    {
        // Must come before Clear, which sets the count to 0. Clearing an empty dictionary is no
        // change.
        m_hasModifications |= Values.Count > 0;
        Values.Clear();
    }

    public bool GetBool(string key, bool defaultValue = false) => GetValue<KVSValueBool, bool>(key, defaultValue);

    public void SetBool(string key, bool value) => SetValue<KVSValueBool, bool>(key, value);

    public byte GetByte(string key, byte defaultValue = 0) => GetValue<KVSValueByte, byte>(key, defaultValue);

    public void SetByte(string key, byte value) => SetValue<KVSValueByte, byte>(key, value);

    public short GetShort(string key, short defaultValue = 0) => GetValue<KVSValueShort, short>(key, defaultValue);

    public void SetShort(string key, short value) => SetValue<KVSValueShort, short>(key, value);

    public ushort GetUShort(string key, ushort defaultValue = 0) => GetValue<KVSValueUShort, ushort>(key, defaultValue);

    public void SetUShort(string key, ushort value) => SetValue<KVSValueUShort, ushort>(key, value);

    public int GetInt(string key, int defaultValue = 0) => GetValue<KVSValueInt, int>(key, defaultValue);

    public void SetInt(string key, int value) => SetValue<KVSValueInt, int>(key, value);

    public uint GetUInt(string key, uint defaultValue = 0) => GetValue<KVSValueUInt, uint>(key, defaultValue);

    public void SetUInt(string key, uint value) => SetValue<KVSValueUInt, uint>(key, value);

    public long GetLong(string key, long defaultValue = 0) => GetValue<KVSValueLong, long>(key, defaultValue);

    public void SetLong(string key, long value) => SetValue<KVSValueLong, long>(key, value);

    public ulong GetULong(string key, ulong defaultValue = 0) => GetValue<KVSValueULong, ulong>(key, defaultValue);

    public void SetULong(string key, ulong value) => SetValue<KVSValueULong, ulong>(key, value);

    public float GetFloat(string key, float defaultValue = 0) => GetValue<KVSValueFloat, float>(key, defaultValue);

    public void SetFloat(string key, float value) => SetValue<KVSValueFloat, float>(key, value);

    public double GetDouble(string key, double defaultValue = 0) => GetValue<KVSValueDouble, double>(key, defaultValue);

    public void SetDouble(string key, double value) => SetValue<KVSValueDouble, double>(key, value);

    public decimal GetDecimal(string key, decimal defaultValue = 0) => GetValue<KVSValueDecimal, decimal>(key, defaultValue);

    public void SetDecimal(string key, decimal value) => SetValue<KVSValueDecimal, decimal>(key, value);

    public string? GetString(string key, string? defaultValue = null) => GetValue<KVSValueString, string?>(key, defaultValue);

    public void SetString(string key, string? value) => SetValue<KVSValueString, string?>(key, value);

    public DateTime GetDateTime(string key, DateTime defaultValue = default) => GetValue<KVSValueDateTime, DateTime>(key, defaultValue);

    public void SetDateTime(string key, DateTime value) => SetValue<KVSValueDateTime, DateTime>(key, value);

    /// <summary>The dictionary itself, not a copy: what changes in it is saved.</summary>
    public KVSDictionary? GetDictionary(string key, bool createIfDoesntExist = false)
        => GetObject<KVSDictionary>(key, createIfDoesntExist);

    public KVSDictionary SetDictionary(string key, KVSDictionary dictionary) => SetObject(key, dictionary);

    /// <summary>The list itself, not a copy: what changes in it is saved.</summary>
    public KVSList? GetList(string key, bool createIfDoesntExist = false) => GetObject<KVSList>(key, createIfDoesntExist);

    public KVSList SetList(string key, KVSList list) => SetObject(key, list);

    /// <summary>
    /// A null entry counts as missing here, though ContainsKey returns true for it. The default
    /// isn't stored, so a read changes nothing.
    /// </summary>
    public TReturn GetValue<TKvsValue, TReturn>(string key, TReturn defaultValue)
        where TKvsValue : class, IKVSValue, IUpdatableKVSValue<TReturn>, new()
        => Values.TryGetValue(key, out var found) && found != null
            ? KVSNesting.Expect<TKvsValue>(found).Value
            : defaultValue;

    public void SetValue<TKvsValue, TReturn>(string key, TReturn value)
        where TKvsValue : class, IKVSValue, IUpdatableKVSValue<TReturn>, new()
    {
        // An existing entry keeps its value class: it is updated in place and goes through Expect,
        // so it isn't replaced by another type. Only a missing or null entry gets a new object.
        if (Values.TryGetValue(key, out var found) && found != null)
        {
            // Writing 5 over 5 leaves the flag alone, 6 over 5 sets it. The |= keeps earlier
            // changes marked and still runs Update when the flag is already set.
            m_hasModifications |= KVSNesting.Expect<TKvsValue>(found).Update(value);
            return;
        }

        var created = new TKvsValue();
        // The result is ignored, as a new key is a change whatever its value: a first 0 may equal
        // the new object's initial value, but SetObject marks it.
        created.Update(value);
        SetObject(key, created);
    }

    public TKvsValue? GetObject<TKvsValue>(string key, bool createIfDoesntExist)
        where TKvsValue : class, IKVSValue, IKVSTrackModifications, new()
    {
        if (Values.TryGetValue(key, out var found) && found != null)
            return KVSNesting.Expect<TKvsValue>(found);

        // Creating goes through SetObject and so counts as a change, even if the caller then puts
        // nothing into the new object.
        return createIfDoesntExist ? SetObject(key, new TKvsValue()) : null;
    }

    public TKvsValue SetObject<TKvsValue>(string key, TKvsValue value)
        where TKvsValue : class, IKVSValue
    {
        // Replaces an entry of any type without a check, unlike SetValue. The object is stored
        // itself, so the caller may go on changing it; one that it replaces is no longer saved
        // from here.
        Values[key] = value;
        m_hasModifications = true;
        return value;
    }
}
