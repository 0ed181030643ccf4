using System.Diagnostics.CodeAnalysis;

namespace CrumbClub.Core;

/// <summary>An array with many gaps, filled once and then only read: it stores the items it has and nothing else.</summary>
public class StaticCompactGapArray<T>
{
    private StaticCompactArraySpan[] m_arraySpans = [];
    private T[] m_array = [];

    public T this[int index] =>
        TryGetValue(index, out var item) ? item : throw new IndexOutOfRangeException($"No item at {index}");

    public bool TryGetValue(int index, [MaybeNullWhen(false)] out T item)
    {
        item = default;
        if (m_arraySpans.Length == 0)
            return false;

        int low = 0, high = m_arraySpans.Length - 1;
        while (low != high)
        {
            var middle = (low + high + 1) / 2;
            if (index < m_arraySpans[middle].Start)
                high = middle - 1;
            else
                low = middle;
        }

        var span = m_arraySpans[low];
        if (index < span.Start || index >= span.Start + span.Count)
            return false;
        item = m_array[span.BufferIndex + index - span.Start];
        return true;
    }

    /// <summary>Collects new content, which replaces the old one when the scope is disposed.</summary>
    public PopulatorScope GetPopulatorScope() => new(this);

    public sealed class PopulatorScope : IDisposable
    {
        private readonly StaticCompactGapArray<T> m_target;
        private readonly List<StaticCompactArraySpan> m_spans = [];
        private readonly List<T> m_items = [];

        internal PopulatorScope(StaticCompactGapArray<T> target) => m_target = target;

        /// <summary>Adds an item; the indices must rise from call to call.</summary>
        public void AddItem(int index, T item)
        {
            var last = m_spans.Count > 0 ? m_spans[^1] : default;
            if (last.Count > 0 && index == last.Start + last.Count)
                m_spans[^1] = last with { Count = last.Count + 1 };
            else
                m_spans.Add(new StaticCompactArraySpan(index, 1, m_items.Count));
            m_items.Add(item);
        }

        public void Dispose()
        {
            m_target.m_arraySpans = [.. m_spans];
            m_target.m_array = [.. m_items];
        }
    }
}
