namespace CrumbClub.Core.Tests;

public sealed class ListUtilsTests
{
    [Fact]
    public void FastRemovalFillsGapsFromTheEndAndSeesEachItemOnce()
    {
        var seen = new List<int>();
        List<int> list = [1, 2, 3, 4, 5];
        list.FastRemoveAll(item =>
        {
            seen.Add(item);
            return item % 2 == 0;
        });
        Assert.Equal([1, 5, 3], list);
        Assert.Equal([5, 4, 3, 2, 1], seen);

        list.FastErase(99);
        list.FastEraseAt(2);
        list.FastErase(1);
        Assert.Equal([5], list);

        List<int> all = [1, 2, 3];
        all.FastRemoveAll(_ => true);
        Assert.Empty(all);
    }

    [Fact]
    public void ExclusionLooksAgainAtWhatMovedIntoAGap()
    {
        List<int> ordered = [1, 2, 3, 4, 2];
        List<int> fast = [.. ordered];
        ordered.Exclude([2, 1]);
        fast.FastExclude([2, 1]);
        Assert.Equal([3, 4], ordered);
        Assert.Equal([3, 4], fast.Order());
    }

    [Fact]
    public void InsertionSortKeepsEqualsInOrder()
    {
        List<(int Number, char Name)> list = [(1, 'a'), (0, 'b'), (1, 'c')];
        list.InsertionSort((x, y) => x.Number - y.Number);
        Assert.Equal([(0, 'b'), (1, 'a'), (1, 'c')], list);
    }

    [Fact]
    public void EndsOfShortListsAreDefault()
    {
        List<string> list = ["a", "b"];
        Assert.Equal("b", ListUtils.Last(list));
        Assert.Null(ListUtils.Last(list, 2));
        Assert.Null(ListUtils.First(new List<string>()));
        Assert.Null(new[] { "a" }.RandomItem(1, new Random(1)));
        Assert.Null(new List<string>().RandomItem(new Random(1)));
        Assert.Equal("b", list.PopLast());
        Assert.Equal("a", Assert.Single(list));
    }

    [Fact]
    public void ShufflingKeepsEveryElementAndReachesEveryOrder()
    {
        var random = new Random(5);
        var orders = new HashSet<string>();
        for (var i = 0; i < 200; i++)
        {
            List<int> list = [1, 2, 3];
            list.Shuffle(random);
            Assert.Equal([1, 2, 3], list.Order());
            orders.Add(string.Join(',', list));
        }
        Assert.Equal(6, orders.Count);
    }

    [Fact]
    public void CompositeSorterAsksTheNextOnlyOnATie()
    {
        var byLength = Comparer<string>.Create((x, y) => x.Length - y.Length);
        var sorter = new CompositeSorter<string>(byLength, StringComparer.Ordinal);
        Assert.True(sorter.Compare("b", "aa") < 0);
        Assert.True(sorter.Compare("b", "a") > 0);
        Assert.Equal(0, new CompositeSorter<string>().Compare("b", "a"));
    }
}
