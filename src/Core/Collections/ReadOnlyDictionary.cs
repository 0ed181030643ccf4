using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace CrumbClub.Core;

/// <summary>Lets others read a dictionary without changing it. Its owner's changes show through.</summary>
public sealed class ReadOnlyDictionary<TKey, TValue>(IDictionary<TKey, TValue> dictionary) : IDictionary<TKey, TValue>, IJsonEntries
    where TKey : notnull
{
    private readonly IDictionary<TKey, TValue> m_dictionary = dictionary;

    public ReadOnlyDictionary()
        : this(new Dictionary<TKey, TValue>())
    {
    }

    public ICollection<TKey> Keys => m_dictionary.Keys;

    public ICollection<TValue> Values => m_dictionary.Values;

    public int Count => m_dictionary.Count;

    public bool IsReadOnly => true;

    IEnumerable<(object Key, object? Value)> IJsonEntries.Entries =>
        m_dictionary.Select(static entry => ((object)entry.Key, (object?)entry.Value));

    public TValue this[TKey key]
    {
        get => m_dictionary[key];
        set => throw ReadOnlyException();
    }

    public bool ContainsKey(TKey key) => m_dictionary.ContainsKey(key);

    public bool Contains(KeyValuePair<TKey, TValue> item) => m_dictionary.Contains(item);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => m_dictionary.TryGetValue(key, out value);

    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int arrayIndex) => m_dictionary.CopyTo(array, arrayIndex);

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => m_dictionary.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Add(TKey key, TValue value) => throw ReadOnlyException();

    public void Add(KeyValuePair<TKey, TValue> item) => throw ReadOnlyException();

    public bool Remove(TKey key) => throw ReadOnlyException();

    public bool Remove(KeyValuePair<TKey, TValue> item) => throw ReadOnlyException();

    public void Clear() => throw ReadOnlyException();

    private static NotSupportedException ReadOnlyException() => new("This dictionary is read-only");
}
