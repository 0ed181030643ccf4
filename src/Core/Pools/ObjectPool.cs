namespace CrumbClub.Core;

/// <summary>Keeps objects for reuse; the one given back last goes out first. Main thread only.</summary>
public sealed class ObjectPool<T>(Action<T>? actionOnGet = null, Action<T>? actionOnRelease = null)
    where T : class, new()
{
    private readonly List<T> m_stack = new(4);
    private readonly Action<T>? m_actionOnGet = actionOnGet;
    private readonly Action<T>? m_actionOnRelease = actionOnRelease;

    /// <summary>How many objects this pool ever made.</summary>
    public int CountAll { get; private set; }

    public int CountInactive => m_stack.Count;

    public int CountActive => CountAll - CountInactive;

    public T Get()
    {
        T element;
        if (m_stack.Count > 0)
        {
            element = m_stack.PopLast();
        }
        else
        {
            element = new T();
            CountAll++;
        }
        m_actionOnGet?.Invoke(element);
        return element;
    }

    /// <summary>Takes an object back; a second return of the same one is reported and ignored.</summary>
    public void Release(T element)
    {
        foreach (var free in m_stack)
        {
            if (!ReferenceEquals(free, element))
                continue;
            Log.Error(LogID.CORE, "Internal error. Trying to destroy object that is already released to pool.");
            return;
        }
        m_actionOnRelease?.Invoke(element);
        m_stack.Add(element);
    }
}
