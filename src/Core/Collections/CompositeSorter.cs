namespace CrumbClub.Core;

/// <summary>Compares by the first comparer that sees a difference.</summary>
public sealed class CompositeSorter<T>(params IComparer<T>[] comparers) : IComparer<T>
{
    private readonly IComparer<T>[] m_comparers = comparers;

    public int Compare(T? x, T? y)
    {
        foreach (var comparer in m_comparers)
        {
            var order = comparer.Compare(x, y);
            if (order != 0)
                return order;
        }
        return 0;
    }
}
