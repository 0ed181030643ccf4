namespace CrumbClub.Play;

/// <summary>The first days of a month that the tool of that name lives to its end.</summary>
public sealed class MonthTests
{
    [Fact]
    public void TheFirstDaysGoWellAndEachSessionBringsSomethingNew()
    {
        var faults = new List<string>();
        using var month = new Month(Habits.All[0], seed: 1, faults.Add);
        for (var day = 0; day < 2; day++)
            Assert.All(month.LiveADay(), _ => Assert.True(faults.Count == 0, string.Join("\n", faults)));
    }
}
