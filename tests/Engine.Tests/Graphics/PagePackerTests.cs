namespace CrumbClub.Engine.Tests;

public sealed class PagePackerTests
{
    [Fact]
    public void FillsAPageCloselyWithoutLayingOneThingOnAnother()
    {
        const int side = 200;
        var (packer, random) = (new PagePacker(side, side), new Random(1));
        var (taken, area, failures) = (new bool[side, side], 0, 0);
        while (failures < 50)
        {
            var (width, height) = (random.Next(5, 40), random.Next(5, 40));
            if (!packer.TryPlace(width, height, out var x, out var y))
            {
                failures++;
                continue;
            }
            area += width * height;
            for (var i = 0; i < width * height; i++)
            {
                ref var place = ref taken[x + i % width, y + i / width];
                Assert.False(place);
                place = true;
            }
        }

        Assert.InRange(area, side * side * 0.75, side * side);
        Assert.InRange(packer.Top, 1, side);
        Assert.False(packer.TryPlace(side + 1, 1, out _, out _));
    }
}
