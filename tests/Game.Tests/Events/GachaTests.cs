/*
 * Checks a prize box: which entries it can give, at what chance, and what happens when it runs
 * out. Box fills one from a list of entries; PartyBox adds a party's entries and a saved history,
 * and its numbers carry the first two tests. Most draws are free, so that no price gets in the
 * way.
 */
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

public sealed class GachaTests : IDisposable
{
    private readonly TestGame m_game = new();

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void PartyPrizesJoinTheBoxWithWhatIsLeftAndRisenChances()
    {
        var box = PartyBox();
        // The saved draws are 22 + 2 + 1 = 25: two full tens raise the fixed chances by 2 x 0.005,
        // and 5 remain. M3 and E2 thus stand at 3%, and the other 94% is shared by weight, 60 + 3
        // x 10 = 90, so M1 gets 94 x 60 / 90 = 62.67 and one copy of M2 10.44.
        Assert.Equal(5, box.CurrentGachaCount);
        Assert.Equal(0.01f, box.CurrentSetOddsIncrease, 4);
        Assert.DoesNotContain(box.GachaPoolAvailableList, static entry => entry.ID == "E1");
        Assert.Contains(box.AllDefinitions, static entry => entry.ID == "E1");
        Assert.Equal(
            ["M1 62.67", "M2 10.44", "M3 3.00", "E2 3.00"],
            box.GachaPoolAvailableList.Select(entry => FormattableString.Invariant($"{entry.ID} {box.GetOdds(entry, true):0.00}")));

        // Five more draws fill the third ten, so the rise becomes 3 x 0.005.
        box.DoGacha(5, isFree: true);
        Assert.Equal(0.015f, box.CurrentSetOddsIncrease, 4);
    }

    [Fact]
    public void FirstDrawsFollowTheChances()
    {
        const int Boxes = 20_000;
        var drawn = new Dictionary<string, int>();
        for (var i = 0; i < Boxes; i++)
        {
            // A new box for each draw keeps the chances the same. M2 is expected at 31.3%, three
            // copies of 10.44.
            var id = PartyBox().DoGacha(1, isFree: true)![0].ID;
            drawn[id] = drawn.GetValueOrDefault(id) + 1;
        }

        foreach (var (id, chance) in new[] { ("M1", 0.627), ("M2", 0.313), ("M3", 0.03), ("E2", 0.03) })
            Assert.InRange(drawn[id] / (double)Boxes, chance - 0.013, chance + 0.013);
    }

    [Fact]
    public void AnEmptyBoxIsFilledAgainAndOneWithoutContentStaysEmpty()
    {
        var box = Box(Entry("a", weight: 1, copies: 1), Entry("b", weight: 1, copies: 1));
        var drawn = box.DoGacha(2, isFree: true)!;
        Assert.Equal(["a", "b"], drawn.Select(static entry => entry.ID).Order());
        // Taking the last prize refills the box to 2, and the history begins anew with that prize
        // alone.
        Assert.Equal((2, drawn[1].ID, 1), (box.GachaPool.Count, box.GachaHistory.Single().ID, box.GachaHistory[0].Count));
        Assert.Empty(Box(Entry("none", weight: 1, copies: 0)).DoGacha(3, isFree: true)!);
    }

    [Fact]
    public void LockedPrizesAreNeverDrawn()
    {
        m_game.Add<WorldProgressionManager>();
        var late = App.DefinitionManager.GetItemDatabase().Definitions.First(static item => item.UnlockProgressionLevel > 0).ID;
        var box = Box(Entry("late", late), Entry("unknown", "nothing like it"));
        Assert.True(box.CanGacha(1, isAd: true));
        // A free draw with nothing unlocked gives an empty list, while the paid draw below that
        // does not go through gives null.
        Assert.Empty(box.DoGacha(1, isFree: true)!);
        WorldProgressionManager.Instance!.GetModeProgressionData(ModeType.MainMode).WorldProgression = 999;
        Assert.Equal("late", Assert.Single(box.DoGacha(1, isFree: true)!).ID);
        Assert.Null(box.DoGacha(1, isFree: false));

        static GachaEntryDefinition Entry(string id, string item) =>
            new() { ID = id, ItemID = item, OddsWeighting = 1, Copies = -1, UseItemsProgressionUnlock = true };
    }

    /// <summary>
    /// An ID that begins with E marks a party entry, and -1 copies means without limit.
    /// </summary>
    private static GachaEntryDefinition Entry(string id, float weight = 0, float chance = 0, int copies = -1) =>
        new() { ID = id, OddsWeighting = weight, SetPercentageOdds = chance, Copies = copies, IsEventDefinition = id[0] == 'E' };

    private static Gacha Box(params List<GachaEntryDefinition> entries)
    {
        var box = new Gacha();
        box.PopulateGacha("single_gacha_cost", entries);
        return box;
    }

    private static Gacha PartyBox()
    {
        var box = Box(Entry("M1", weight: 60), Entry("M2", weight: 10, copies: 3), Entry("M3", chance: 0.02f));
        var party = new GachaEventDefinition
        {
            GachaID = "party",
            GachaCountUntilOddsIncrease = 10,
            OddsIncreaseAmount = 0.005f,
            EventEntries = [Entry("E1", chance: 0.01f, copies: 1), Entry("E2", chance: 0.02f, copies: 1)]
        };
        box.PopulateGachaWithEventData(party, new GachaEventSaveData("party", [new("M1", 22), new("M2", 2), new("E1", 1)]));
        return box;
    }
}
