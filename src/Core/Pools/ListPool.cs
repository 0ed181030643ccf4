namespace CrumbClub.Core;

/// <summary>Lists for short use, one pool for each element type. Each thread has its own.</summary>
public static class ListPool<T>
{
    [ThreadStatic]
    private static ObjectPool<List<T>>? s_listPool;

    private static ObjectPool<List<T>> Pool => s_listPool ??= new(null, static list => list.Clear());

    public static List<T> Get() => Pool.Get();

    public static void Release(List<T> toRelease) => Pool.Release(toRelease);
}
