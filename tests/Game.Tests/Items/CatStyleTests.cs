using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Social;

namespace CrumbClub.Game;

public sealed class CatStyleTests : IDisposable
{
    private static readonly Colour s_red = Colour.Html("#FF0000");

    private readonly TestGame m_game = new();

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void ASavedLookReadsBackEqual()
    {
        var json = DefinitionJson.Write(new CatStyle(null));
        Assert.Equal(
            """
            {"m_id":"","m_primaryColour":{"r":255,"g":255,"b":255,"a":255},
            "m_secondaryColour":{"r":128,"g":128,"b":128,"a":255},"m_tertiaryColour":{"r":0,"g":0,"b":0,"a":255},
            "m_cheeckAndInnerEarColour":{"r":255,"g":0,"b":0,"a":255},"m_lineColour":{"r":0,"g":0,"b":0,"a":255},
            "Body":0,"Tail":1,"HandL":1,"HandR":1,"Feet":1,"EarL":1,"EarR":1,"BodyFur":2,
            "PrimaryBodyPattern":0,"SecondaryBodyPattern":0,"ItemsVisuals":["","","","",""],"m_size":1}
            """.ReplaceLineEndings(""), json);
        Assert.Equal(json, DefinitionJson.Write(DefinitionJson.Read<CatStyle>(json)));
        Assert.Equal(0.75f, DefinitionJson.Read<CatStyle>(json.Replace("\"m_size\":1", "\"m_size\":0.75")).Size);
    }

    [Fact]
    public void WhatHasNoRoleTakesTheLineColour()
    {
        var style = new CatStyle("cat") { LineColour = s_red };
        style.SetColour(CatColourStyle.None, Colour.Html("#00FF00"));
        Assert.Equal(s_red, style.GetColour(CatColourStyle.None));
        Assert.Equal(Colour.White, style.GetColour(CatColourStyle.PrimaryColour));
    }

    [Fact]
    public void TheTwoCatsToChooseFromAlwaysDiffer()
    {
        var generator = m_game.Add<CatGenerator>();
        generator.PatternsDatabase =
        [
            new CatStyle("plain") { PrimaryBodyPattern = CatFurPattern.Markings1 },
            new CatStyle("spotted") { PrimaryBodyPattern = CatFurPattern.Markings2 }
        ];
        generator.ColourPalleteDatabase = [Palette("#FF0000"), Palette("#0000FF")];
        var firsts = new HashSet<int>();
        for (var i = 0; i < 50; i++)
        {
            generator.GenerateCatStyle();
            var (one, two) = (generator.GetStyleOne, generator.GetStyleTwo);
            Assert.NotEqual(one.PrimaryColour, two.PrimaryColour);
            Assert.Equal(1, generator.GetPatternIndex(0) + generator.GetPatternIndex(1));
            Assert.Equal(
                generator.PatternsDatabase[generator.GetPatternIndex(1)].PrimaryBodyPattern, two.PrimaryBodyPattern);
            Assert.Equal("CatChoice", two.ID);
            firsts.Add(generator.GetPatternIndex(0));
        }
        Assert.Equal(2, firsts.Count);

        static ColourPallete Palette(string colour)
        {
            List<Colour> colours = [Colour.Html(colour)];
            return new ColourPallete
            {
                Primary = colours,
                Secondary = colours,
                Tertiary = colours,
                InnerEarAndCheek = colours,
                Lines = colours
            };
        }
    }

    [Fact]
    public void AFriendsCatIsPutTogetherFromWhatIsKnown()
    {
        var patterns = CatStudio.Styles.PatternTemplates;
        var state = new GamePublicUserStorage
        {
            CatColours = new() { ["PrimaryColour"] = "#FF0000", ["Whiskers"] = "#00FF00", ["TertiaryColour"] = "mud" },
            CatPattern = 3,
            ItemStarIds = new() { ["berry_hat"] = 2, ["from_the_future"] = 1 }
        };
        var style = CatUIUtils.GetCatStyleFromUserState(state, patterns);
        Assert.Equal((s_red, Colour.Black), (style.PrimaryColour, style.TertiaryColour));
        Assert.Equal(patterns[3].PrimaryBodyPattern, style.PrimaryBodyPattern);
        var item = Assert.Single(CatUIUtils.GetCatItemsFromUserState(state));
        Assert.Equal(("berry_hat", 2), (item.Item.ID, item.StarLevel));

        state.CatPattern = patterns.Count;
        Assert.Equal(CatFurPattern.None, CatUIUtils.GetCatStyleFromUserState(state, patterns).PrimaryBodyPattern);
        state.CatColours = null;
        Assert.Equal(Colour.White, CatUIUtils.GetCatStyleFromUserState(state, patterns).PrimaryColour);
    }
}
