using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

public sealed class PlayerCodeTests
{
    private const string c_code = "04N00000-0C10A087-1G000018-001G12J7";

    private static readonly PlayerCode s_mia = new(42, 3, [2, 5, 1, 7], [12, 0, 40, 3]);

    [Theory]
    [InlineData(c_code)]
    [InlineData("04noooooocioao87 lg00OO18 001G12J7")]
    [InlineData("  04N000000C10A0871G000018001G12J7\n")]
    public void CodesAreReadHoweverTheyAreWritten(string text)
    {
        Assert.Equal(c_code, s_mia.ToString());
        Assert.True(PlayerCode.TryParse(text, out var code));
        Assert.Equal((s_mia.ID, s_mia.Pattern), (code.ID, code.Pattern));
        Assert.Equal(s_mia.Colours, code.Colours);
        Assert.Equal(s_mia.Pieces, code.Pieces);
    }

    [Theory]
    [InlineData("")]
    [InlineData("04N00000-0C10A087-1G000018-001G12J")]
    [InlineData("04N00000-0C10A087-1G000018-001G12J77")]
    [InlineData("04N00000-0C10A087-1G000018-001G12J8")]
    [InlineData("14N00000-0C10A087-1G000018-001G12J7")]
    [InlineData("04N00000-0C10A087-1G000018-001G12JU")]
    [InlineData("ZZZZZZZZ-ZZZZZZZZ-ZZZZZZZZ-ZZZZZZZZ")]
    public void SlipsAreNoticed(string text) => Assert.False(PlayerCode.TryParse(text, out _));

    [Fact]
    public void ACatComesOutAsItWentIn()
    {
        using var kitchen = new Kitchen();
        var cat = s_mia.ToCat();
        Assert.Equal(3, cat.ItemStarIds!.Count);
        var code = PlayerCode.Of(42, cat)!;
        Assert.Equal(s_mia.Colours, code.Colours);
        // Of two hats a cat wears one.
        Assert.Equal(code.ToString(), PlayerCode.Of(42, code.ToCat())!.ToString());
        Assert.Null(PlayerCode.Of(0, cat));
        // New clothes may stand anywhere in the table.
        var pieces = App.DefinitionManager.GetItemDatabase().Definitions;
        pieces.Insert(0, new ItemDefinition { ID = "new_hat", AnalyticsId = 1000 });
        Assert.Equal(cat.ItemStarIds.Keys, s_mia.ToCat().ItemStarIds!.Keys);
        Assert.Equal(code.Pieces, PlayerCode.Of(42, cat)!.Pieces);
        pieces.RemoveAt(0);
        // A newer game may know more.
        Assert.Empty((s_mia with { Pieces = [60000, 0, 0, 0], Colours = [255, 255, 255, 255], Pattern = 255 }).ToCat().ItemStarIds!);
    }

    [Theory]
    [InlineData("Mia", "Mia")]
    [InlineData("  <size=900>x\u0007 ", "size=900x")]
    [InlineData("\u202Eaim\u200B", "aim")]
    [InlineData("Sixteen letters and more", "Sixteen letters")]
    [InlineData("Fifteen letters😺", "Fifteen letters")]
    [InlineData("\uD83D", "")]
    [InlineData(null, "")]
    public void NamesCanDoNoHarm(string? name, string clean) => Assert.Equal(clean, PlayerTexts.Clean(name));

    [Theory]
    [InlineData("凛", true)]
    [InlineData("Jo", true)]
    [InlineData(" 7 ", true)]
    [InlineData("  ", false)]
    [InlineData("\u200B\u200D", false)]
    [InlineData(" \u0301\uFE0F", false)]
    public void OneLetterThatCanBeSeenIsAName(string name, bool isGood) => Assert.Equal(isGood, PlayerName.IsGood(name));
}
