namespace CrumbClub;

/// <summary>What an action leaves to the garbage collector.</summary>
internal static class Allocation
{
    /// <summary>
    /// Bytes it allocates every time. A collection that another test sets off is counted with this thread, too, so that a
    /// single try says little.
    /// </summary>
    public static long Of(Action action)
    {
        var least = long.MaxValue;
        for (var i = 0; i < 5 && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
