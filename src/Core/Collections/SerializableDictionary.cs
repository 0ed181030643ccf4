using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace CrumbClub.Core;

/// <summary>
/// A small dictionary kept as two lists, which is how data assets hold it. Entries keep their order; each look-up
/// searches them all.
/// </summary>
public class SerializableDictionary<K, V> : IDictionary<K, V>, IJsonEntries
{
    private readonly List<K> m_keys = [];
    private readonly List<V> m_values = [];

    public ICollection<K> Keys => m_keys;

    public ICollection<V> Values => m_values;

    public int Count => m_keys.Count;

    public bool IsReadOnly => false;

    IEnumerable<(object Key, object? Value)> IJsonEntries.Entries =>
        this.Select(static entry => ((object)entry.Key!, (object?)entry.Value));

    public V this[K key]
    {
        get => TryGetValue(key, out var value) ? value : throw new KeyNotFoundException($"There is no \"{key}\".");
        set
        {
            var index = m_keys.IndexOf(key);
            if (index >= 0)
            {
                m_values[index] = value;
                return;
            }
            m_keys.Add(key);
            m_values.Add(value);
        }
    }

    /// <summary>Adds the entry, or gives the key another value.</summary>
    public void Add(K key, V value) => this[key] = value;

    public void Add(KeyValuePair<K, V> item) => this[item.Key] = item.Value;

    public bool Remove(K key)
    {
        var index = m_keys.IndexOf(key);
        if (index < 0)
            return false;
        m_keys.RemoveAt(index);
        m_values.RemoveAt(index);
        return true;
    }

    public bool Remove(KeyValuePair<K, V> item) => Contains(item) && Remove(item.Key);

    public bool ContainsKey(K key) => m_keys.Contains(key);

    public bool Contains(KeyValuePair<K, V> item) =>
        TryGetValue(item.Key, out var value) && EqualityComparer<V>.Default.Equals(value, item.Value);

    public bool TryGetValue(K key, [MaybeNullWhen(false)] out V value)
    {
        var index = m_keys.IndexOf(key);
        value = index < 0 ? default : m_values[index];
        return index >= 0;
    }

    public void Clear()
    {
        m_keys.Clear();
        m_values.Clear();
    }

    /// <summary>Not implemented, so what calls it, such as ToList, throws as well: enumerate the entries instead.</summary>
    public void CopyTo(KeyValuePair<K, V>[] array, int arrayIndex) => throw new NotImplementedException();

    /// <summary>The entry at a position.</summary>
    public KeyValuePair<K, V> At(int index) => new(m_keys[index], m_values[index]);

    public IEnumerator<KeyValuePair<K, V>> GetEnumerator() => new Enumerator(this);

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Enumerates the entries by index, so that changes meanwhile don't throw.</summary>
    public sealed class Enumerator(SerializableDictionary<K, V> dictionary) : IEnumerator<KeyValuePair<K, V>>
    {
        private int m_index = -1;

        public KeyValuePair<K, V> Current => dictionary.At(m_index);

        object IEnumerator.Current => Current;

        public bool MoveNext() => ++m_index < dictionary.Count;

        public void Reset() => m_index = -1;

        public void Dispose()
        {
        }
    }
}
