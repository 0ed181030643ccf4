namespace CrumbClub.Core.Benchmarks;

/// <summary>Borrowing from the pools, which frames do all the time, beside making new containers.</summary>
internal static class PoolBenchmark
{
    public static void Run() => Measure.Compare(
        "A list, a stack and a text of 100 items, 1,000 times",
        ("borrowed", () => Repeat(Borrow)),
        ("made new", () => Repeat(Make)));

    private static void Repeat(Action work)
    {
        for (var i = 0; i < 1000; i++)
            work();
    }

    private static void Borrow()
    {
        using var list = new ListPoolScope<int>();
        using var text = new SharedStringBuilderScope();
        var stack = StackPool<int>.Get();
        for (var i = 0; i < 100; i++)
        {
            list.List.Add(i);
            stack.Push(i);
            text.Builder.Append('x');
        }
        StackPool<int>.Release(stack);
    }

    private static void Make()
    {
        var list = new List<int>();
        var text = new System.Text.StringBuilder();
        var stack = new Stack<int>();
        for (var i = 0; i < 100; i++)
        {
            list.Add(i);
            stack.Push(i);
            text.Append('x');
        }
    }
}
