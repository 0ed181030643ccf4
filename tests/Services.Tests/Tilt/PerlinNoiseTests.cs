/*
 * Samples the noise at 20,000 points, 0.02 apart, and checks its range, its largest step between
 * neighbours and its spread.
 */
namespace CrumbClub.Services.Tests;

public sealed class PerlinNoiseTests
{
    [Fact]
    public void ItWandersSmoothlyThroughMostOfItsRange()
    {
        var values = Enumerable.Range(0, 20_000).Select(static step => PerlinNoise.At(0, step * 0.02f)).ToList();
        Assert.All(values, static value => Assert.InRange(value, 0, 1));
        Assert.All(values.Zip(values.Skip(1)), static pair => Assert.InRange(Math.Abs(pair.First - pair.Second), 0, 0.05));
        Assert.True(values.Max() - values.Min() > 0.6);
    }
}
