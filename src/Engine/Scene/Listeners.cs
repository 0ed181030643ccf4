namespace CrumbClub.Engine;

/// <summary>
/// The listeners of an event with thousands of subscriptions that come and go, such as those of all labels. A plain event
/// would copy its list with each of them.
/// </summary>
public sealed class Listeners<T>
    where T : Delegate
{
    private readonly List<T> m_listeners = [];

    /// <summary>A snapshot in order of subscription: whoever unsubscribes during a notification is still notified.</summary>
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
