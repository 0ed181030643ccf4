using CrumbClub.Engine;

namespace CrumbClub.Core.Tests;

[Collection("Engine log")]
public sealed class ObjectPoolTests
{
    [Fact]
    public void TheLastOneBackGoesOutFirst()
    {
        var pool = new ObjectPool<List<int>>();
        var (first, second) = (pool.Get(), pool.Get());
        pool.Release(first);
        pool.Release(second);
        Assert.Equal((2, 2, 0), (pool.CountAll, pool.CountInactive, pool.CountActive));
        Assert.Same(second, pool.Get());
        Assert.Same(first, pool.Get());
        Assert.Equal(2, pool.CountAll);
    }

    [Fact]
    public void AnObjectGivenBackTwiceHasOneNextOwner()
    {
        var lines = new List<string>();
        var output = EngineLog.Output;
        EngineLog.Output = (_, line) => lines.Add(line);
        var pool = new ObjectPool<List<int>>();
        var (first, second) = (pool.Get(), pool.Get());
        pool.Release(first);
        pool.Release(second);
        pool.Release(first);
        EngineLog.Output = output;

        Assert.Single(lines);
        Assert.NotSame(pool.Get(), pool.Get());
    }

    [Fact]
    public void BorrowedListsComeBackEmptyAndCostNothing()
    {
        BorrowAndFill();
        Assert.Equal(0, Allocation.Of(BorrowAndFill));
    }

    private static void BorrowAndFill()
    {
        using var scope = new ListPoolScope<Guid>();
        Assert.True(scope.List.Empty());
        scope.List.Add(Guid.Empty, 100);
    }
}
