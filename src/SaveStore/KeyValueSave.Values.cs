/*
 * Gives the store typed getters and setters that keep no data of their own. Each finds its chunk
 * through the private Chunk method and passes the call to that chunk's KVSDictionary, which checks
 * types and notices changes; HasUnsavedModifications then asks the chunks, and Save writes them.
 * The optional chunk argument picks the record, DEFAULT_CHUNK if left out. A getter's default is
 * returned, not stored, yet the chunk it asks is created if missing. The IStoredValues members
 * call GetInt, SetInt, GetString and SetString here, always for the default chunk.
 */
namespace CrumbClub.SaveStore;

/// <summary>The store's typed values. Setting one changes memory only, until the next save.</summary>
public partial class KeyValueSave
{
    /// <summary>
    /// The chunk is part of the address: the same key in chunks 0 and 1 names two separate values.
    /// </summary>
    public bool GetBool(string key, bool defaultValue = false, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetBool(key, defaultValue);

    public void SetBool(string key, bool value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetBool(key, value);

    public byte GetByte(string key, byte defaultValue = 0, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetByte(key, defaultValue);

    public void SetByte(string key, byte value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetByte(key, value);

    public short GetShort(string key, short defaultValue = 0, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetShort(key, defaultValue);

    public void SetShort(string key, short value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetShort(key, value);

    public ushort GetUShort(string key, ushort defaultValue = 0, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetUShort(key, defaultValue);

    public void SetUShort(string key, ushort value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetUShort(key, value);

    /// <summary>
    /// A stored value of another type raises KVSTypeException instead of giving the default.
    /// GetUsable catches that for callers of IStoredValues, removes the key and returns their
    /// default.
    /// </summary>
    public int GetInt(string key, int defaultValue = 0, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetInt(key, defaultValue);

    public void SetInt(string key, int value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetInt(key, value);

    public uint GetUInt(string key, uint defaultValue = 0, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetUInt(key, defaultValue);

    public void SetUInt(string key, uint value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetUInt(key, value);

    public long GetLong(string key, long defaultValue = 0, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetLong(key, defaultValue);

    public void SetLong(string key, long value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetLong(key, value);

    public ulong GetULong(string key, ulong defaultValue = 0, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetULong(key, defaultValue);

    public void SetULong(string key, ulong value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetULong(key, value);

    public float GetFloat(string key, float defaultValue = 0, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetFloat(key, defaultValue);

    public void SetFloat(string key, float value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetFloat(key, value);

    public double GetDouble(string key, double defaultValue = 0, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetDouble(key, defaultValue);

    public void SetDouble(string key, double value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetDouble(key, value);

    public decimal GetDecimal(string key, decimal defaultValue = 0, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetDecimal(key, defaultValue);

    public void SetDecimal(string key, decimal value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetDecimal(key, value);

    public string? GetString(string key, string? defaultValue = null, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetString(key, defaultValue);

    /// <summary>
    /// Null doesn't remove the key: a value object is still stored under it, and ContainsKey stays
    /// true.
    /// </summary>
    public void SetString(string key, string? value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetString(key, value);

    /// <summary>
    /// With no default given, a missing key yields DateTime.MinValue; ContainsKey tells it from a
    /// stored one.
    /// </summary>
    public DateTime GetDateTime(string key, DateTime defaultValue = default, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetDateTime(key, defaultValue);

    public void SetDateTime(string key, DateTime value, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetDateTime(key, value);

    /// <summary>The nested dictionary itself: what changes in it is saved.</summary>
    public KVSDictionary? GetDictionary(string key, bool createIfDoesntExist = false, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetDictionary(key, createIfDoesntExist);

    public KVSDictionary SetDictionary(string key, KVSDictionary dictionary, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetDictionary(key, dictionary);

    /// <summary>The nested list itself: what changes in it is saved.</summary>
    public KVSList? GetList(string key, bool createIfDoesntExist = false, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).GetList(key, createIfDoesntExist);

    /// <summary>
    /// Replaces whatever stands under the key, of any type, and counts as a change even if the same
    /// list is set again.
    /// </summary>
    public KVSList SetList(string key, KVSList list, ushort chunk = DEFAULT_CHUNK)
        => Chunk(chunk).SetList(key, list);

    public bool ContainsKey(string key, ushort chunk = DEFAULT_CHUNK) => Chunk(chunk).ContainsKey(key);

    public void RemoveKey(string key, ushort chunk = DEFAULT_CHUNK) => Chunk(chunk).RemoveKey(key);

    /// <summary>
    /// Adds a missing chunk to m_chunks, so even a read makes it a record of the next save; if that
    /// alters the known set of records, WriteFile writes twice. The number is also the record's id:
    /// chunk 3 is record 3, while custom chunk 3 is 3 &lt;&lt; 16 = 196608, so the two kinds can't
    /// clash. Don't keep the result: after EraseChunk or EraseAll it no longer belongs to the save.
    /// </summary>
    private KVSDictionary Chunk(ushort chunk) => FindOrCreate(m_chunks, chunk).Data;
}
