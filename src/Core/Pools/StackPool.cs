namespace CrumbClub.Core;

/// <summary>Stacks for short use, one pool for each element type. Main thread only.</summary>
public static class StackPool<T>
{
    private static readonly ObjectPool<Stack<T>> s_stackPool = new(null, static stack => stack.Clear());

    public static Stack<T> Get() => s_stackPool.Get();

    public static void Release(Stack<T> toRelease) => s_stackPool.Release(toRelease);
}
