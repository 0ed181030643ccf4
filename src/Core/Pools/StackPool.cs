namespace CrumbClub.Core;

/// <summary>Stacks for short use, one pool for each element type. Each thread has its own.</summary>
public static class StackPool<T>
{
    [ThreadStatic]
    private static ObjectPool<Stack<T>>? s_stackPool;

    private static ObjectPool<Stack<T>> Pool => s_stackPool ??= new(null, static stack => stack.Clear());

    public static Stack<T> Get() => Pool.Get();

    public static void Release(Stack<T> toRelease) => Pool.Release(toRelease);
}
