namespace CrumbClub.Core;

/// <summary>Lists for short use, one pool for each element type. Main thread only.</summary>
public static class ListPool<T>
{
    private static readonly ObjectPool<List<T>> s_listPool = new(null, static list => list.Clear());

    public static List<T> Get() => s_listPool.Get();

    public static void Release(List<T> toRelease) => s_listPool.Release(toRelease);
}
