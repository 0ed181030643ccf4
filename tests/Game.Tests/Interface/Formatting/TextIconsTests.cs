/*
 * Loads the text icons from the art folder beside the test binaries and checks their number, their
 * height at size 40 and the lookup by key.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Interface;

public sealed class TextIconsTests
{
    [Fact]
    public void EveryIconHasItsDrawing()
    {
        var icons = TextIcons.Create(new ArtLibrary(Path.Combine(AppContext.BaseDirectory, "content", "art")));

        Assert.True(icons.Count > (int)CurrencyType.Count);
        Assert.All(Enumerable.Range(0, icons.Count), i => Assert.True(icons[i].GetSize(40).Y > 40));
        Assert.NotNull(icons.GetByKey("premium"));
    }
}
