namespace CrumbClub.Core.Tests;

public sealed class StaticCompactGapArrayTests
{
    [Fact]
    public void FindsItemsInRunsAndNothingInGaps()
    {
        var array = new StaticCompactGapArray<string>();
        Assert.False(array.TryGetValue(0, out _));

        using (var scope = array.GetPopulatorScope())
        {
            foreach (var index in new[] { 1, 2, 3, 10, 11, 40 })
                scope.AddItem(index, $"item {index}");
            Assert.False(array.TryGetValue(1, out _));
        }

        Assert.Equal("item 1", array[1]);
        Assert.Equal("item 11", array[11]);
        Assert.Equal("item 40", array[40]);
        Assert.All([-1, 0, 4, 9, 12, 41], index => Assert.False(array.TryGetValue(index, out _)));
        Assert.Throws<IndexOutOfRangeException>(() => array[9]);
    }
}
