namespace CrumbClub.Engine;

/// <summary>Components that wake or fall asleep together.</summary>
internal sealed class ComponentBatch
{
    private readonly List<(int Order, int Place, Component Component)> m_sorted = [];

    public List<Component> Items { get; } = [];

    /// <summary>By execution order, and among equals as they stand in the tree.</summary>
    public void Sort()
    {
        for (var i = 0; i < Items.Count; i++)
            m_sorted.Add((Items[i].Kind.Order, i, Items[i]));
        m_sorted.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Place.CompareTo(b.Place));
        for (var i = 0; i < Items.Count; i++)
            Items[i] = m_sorted[i].Component;
        m_sorted.Clear();
    }

    public void Clear()
    {
        Items.Clear();
        m_sorted.Clear();
    }
}
