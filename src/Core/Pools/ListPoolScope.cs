namespace CrumbClub.Core;

/// <summary>Borrows one list for the length of a block: declare it with <c>using</c>.</summary>
public ref struct ListPoolScope<T>
{
    private List<T>? m_list;

    public List<T> List => m_list ??= ListPool<T>.Get();

    public void Dispose()
    {
        if (m_list is null)
            return;
        ListPool<T>.Release(m_list);
        m_list = null;
    }
}
