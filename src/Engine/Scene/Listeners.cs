namespace CrumbClub.Engine;

/// <summary>
/// Who listens to an event for which thousands come and go, such as all labels on screen. A plain event would make a new list
/// whenever one of them does.
/// </summary>
public sealed class Listeners<T>
    where T : Delegate
{
    private readonly List<T> m_listeners = [];

    /// <summary>In the order in which they came. Whoever goes while they are told is told nevertheless.</summary>
    public T[] All => [.. m_listeners];

    public void Add(T? listener)
    {
        if (listener is not null)
            m_listeners.Add(listener);
    }

    public void Remove(T? listener)
    {
        if (listener is not null && m_listeners.LastIndexOf(listener) is >= 0 and var index)
            m_listeners.RemoveAt(index);
    }
}
