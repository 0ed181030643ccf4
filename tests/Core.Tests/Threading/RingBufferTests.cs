namespace CrumbClub.Core.Tests;

public sealed class RingBufferTests
{
    [Theory]
    [InlineData(1, 1)]
    [InlineData(5, 8)]
    [InlineData(8, 8)]
    public void ItIsFullAtItsCapacityInEveryLap(int asked, int capacity)
    {
        var shared = new ConcurrentRingBuffer<string>(asked);
        var single = new LockFreeRingBuffer<string>(asked);
        for (var lap = 0; lap < 3; lap++)
        {
            for (var i = 0; i < capacity; i++)
            {
                Assert.True(shared.TryEnqueue("item" + i));
                Assert.True(single.TryEnqueue("item" + i));
            }
            Assert.False(shared.TryEnqueue("one too many"));
            Assert.False(single.TryEnqueue("one too many"));
            for (var i = 0; i < capacity; i++)
            {
                Assert.Equal("item" + i, shared.Dequeue());
                Assert.Equal("item" + i, single.Dequeue());
            }
            Assert.False(shared.TryDequeue(out var none));
            Assert.Null(none);
            Assert.False(single.TryDequeue(out _));
        }
    }

    [Fact]
    public void SeveralThreadsLoseAndDoubleNothing()
    {
        const int Each = 50_000;
        const int Pairs = 2;
        var buffer = new ConcurrentRingBuffer<int>(16);
        var sums = new long[Pairs];
        var threads = new List<Thread>();
        for (var pair = 0; pair < Pairs; pair++)
        {
            var number = pair;
            threads.Add(new Thread(() =>
            {
                for (var i = 1; i <= Each; i++)
                    buffer.Enqueue(i);
            }));
            threads.Add(new Thread(() =>
            {
                for (var i = 0; i < Each; i++)
                    sums[number] += buffer.Dequeue();
            }));
        }
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());

        Assert.Equal(Pairs * (Each * (Each + 1L) / 2), sums.Sum());
        Assert.False(buffer.TryDequeue(out _));
    }

    [Fact]
    public void AListPoolKeepsNoMoreThanItsCapacity()
    {
        var pool = new ConcurrentListPool<int>(5);
        var lists = Enumerable.Range(0, 9).Select(_ => pool.Get()).ToList();
        foreach (var list in lists)
        {
            list.Add(1);
            pool.Release(list);
        }
        for (var i = 0; i < 8; i++)
            Assert.Same(lists[i], pool.Get());
        Assert.DoesNotContain(pool.Get(), lists.Skip(8), ReferenceEqualityComparer.Instance);
        Assert.Empty(lists[0]);
    }
}
