using System.Runtime.InteropServices;

namespace CrumbClub.Engine;

/// <summary>Things of the world, or of one group in it, from back to front.</summary>
internal sealed class SortedScope
{
    private static readonly Comparison<Item> s_backToFront = static (a, b) =>
    {
        if (a.Layer != b.Layer)
            return a.Layer.CompareTo(b.Layer);
        return a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Turn.CompareTo(b.Turn);
    };

    private readonly List<Item> m_items = [];

    public ReadOnlySpan<Item> Items => CollectionsMarshal.AsSpan(m_items);

    public void Clear() => m_items.Clear();

    public void Add(Component content, int layer, int order) =>
        m_items.Add(new Item(content, layer, order, m_items.Count));

    public void Sort() => m_items.Sort(s_backToFront);

    /// <summary>A visual, a group or a canvas.</summary>
    public readonly record struct Item(Component Content, int Layer, int Order, int Turn);
}
