/*
 * These tests check the lookups of ItemDatabase on three invented pieces, and the values that an
 * outfit derives from its pieces. The outfit test names pieces by ID alone, so it relies on the
 * definitions that TestGame makes available. The next unlock level is searched strictly above the
 * given trophies, and -1 says that there is none.
 */
using CrumbClub.Game.Items;

namespace CrumbClub.Game;

public sealed class ItemDatabaseTests : IDisposable
{
    private readonly TestGame m_game = new();

    private readonly ItemDatabase m_items = new()
    {
        Definitions =
        [
            new ItemDefinition { ID = "cap", UnlockProgressionLevel = 2 },
            new ItemDefinition { ID = "crown", UnlockProgressionLevel = 9, EventOnly = true },
            new ItemDefinition { ID = "specs", Type = ItemType.Type2, UnlockProgressionLevel = 4 }
        ]
    };

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void FindsPiecesByIdAndPlace()
    {
        Assert.Equal(["cap", null, "specs"], m_items.GetDefinitionsByIDs(["cap", "hat", "specs"]).Select(item => item?.ID));
        // An unknown ID gives index 0, the same as the first piece, so 0 alone doesn't prove that
        // a piece exists.
        Assert.Equal((2, 0, 0), (m_items.GetItemIndex("specs"), m_items.GetItemIndex("cap"), m_items.GetItemIndex("hat")));
        // Importing replaces the whole list, and lookups must follow even though they have been
        // used before.
        m_items.ImportData([new ItemDefinition { ID = "hat" }]);
        Assert.Equal((true, false), (m_items.GetDefinitionByID("hat") is not null, m_items.GetDefinitionByID("cap") is not null));
    }

    [Theory]
    [InlineData(ItemType.Type1, 0, 2)]
    [InlineData(ItemType.Type1, 2, 9)]
    [InlineData(ItemType.Type1, 9, -1)]
    [InlineData(ItemType.Type2, 1, 4)]
    [InlineData(ItemType.Type4, 0, -1)]
    public void TellsTheNextTrophyWithSomethingNew(ItemType type, double trophies, double next) =>
        Assert.Equal(next, m_items.GetNextUnlockProgressionByType(type, trophies));

    [Fact]
    public void AnOutfitIsAsRareAsItsRarestPiece()
    {
        var party = new ItemFanDefinition { ID = "mixed", RequiredItemIDs = ["berry_hat", "snow_hat"] };
        var bare = new ItemFanDefinition { ID = "bare" };
        var outfits = new ItemFanDatabase { Definitions = [party, bare] };
        var rarest = party.RequiredItemDefinitions.Max(item => item.UnlockProgressionLevel);
        // One event piece makes the whole outfit an event outfit, and the highest level among the
        // pieces is the outfit's own.
        Assert.Equal((true, rarest), (party.EventOnly, party.UnlockProgressionLevel));
        Assert.Equal((false, 0), (bare.EventOnly, bare.UnlockProgressionLevel));
        Assert.Equal(-1, outfits.GetNextFanUnlockProgression(rarest));
    }
}
