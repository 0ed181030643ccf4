/*
 * Puts merging, crafting, wearing and selling to the test in a running kitchen, under three merge
 * rules of its own. Gain puts pieces into the wardrobe, a manager call changes them, and Owned
 * gives what is left as one sorted text to compare. Where a save matters, listeners call KillHere
 * in the middle of a change, which copies the save folder to m_killed. Restart then opens either
 * that copy or the real folder, so both the interrupted and the finished state can be read.
 * Managers are looked up again on each use, since a restart puts another game in place.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>Pieces become better ones, outfits or money, and nothing is lost or doubled on the way.</summary>
public sealed class SewingTests : KitchenTest
{
    /// <summary>
    /// Holds the copies that KillHere makes. It lies apart from Folder, so the game goes on writing
    /// its own save while the copy stays as it was at that moment.
    /// </summary>
    private readonly string m_killed = Directory.CreateTempSubdirectory("save").FullName;

    public SewingTests()
    {
        // The rules of the tables give way to these three, so the cases below depend on nothing
        // else. CraftingTostarLevel is the level that comes out: the rule for 1 takes two pieces
        // of level 0. ItemCount includes the primary piece, so level 2 needs the primary and two
        // partners.
        Rules.Clear();
        Rules.AddRange([
            new() { CraftingTostarLevel = 1, RequiresSameItemType = true, ItemCount = 2 },
            new() { CraftingTostarLevel = 2, RequiresSameItem = true, ItemCount = 3 },
            new() { CraftingTostarLevel = 3, ItemCount = 2 }
        ]);
    }

    private static PlayerInventoryManager Wardrobe => PlayerInventoryManager.Instance!;

    private static FanInventoryManager Outfits => FanInventoryManager.Instance!;

    private static List<MergeRequirementDefinition> Rules => App.DefinitionManager.GetMergeRequirementDatabase().Definitions;

    /// <summary>
    /// Each stack reads as ID, level, x and count, such as berry_hat0x1. Sorting makes the text
    /// independent of the order in which pieces were gained or put back.
    /// </summary>
    private static string Owned => string.Join(
        ' ', Wardrobe.OwnedItems.Select(item => $"{item.ID}{item.StarLevel}x{item.Count}").Order());

    public override void Dispose()
    {
        // The game must be closed first, because the last restart may have opened it on m_killed.
        // The base class deletes only Folder.
        base.Dispose();
        Directory.Delete(m_killed, recursive: true);
    }

    /// <summary>
    /// A null result means that the wardrobe must stay as it was. Level 1 comes from two pieces of
    /// one type, so a hat and a top fail, and so do two hats of levels 0 and 1. Level 2 needs three
    /// of the same item, which two frog hats cannot complete. Level 3 takes any two pieces of level
    /// 2, even a hat and a spoon. No rule leads to level 4, so two hats of level 3 stay.
    /// </summary>
    [Theory]
    [InlineData("berry_hat 0", "frog_hat 0", "berry_hat1x1")]
    [InlineData("berry_hat 0", "berry_top 0", null)]
    [InlineData("berry_hat 0", "frog_hat 1", null)]
    [InlineData("berry_hat 0", "berry_hat 0", "berry_hat1x1")]
    [InlineData("berry_hat 0", "", null)]
    [InlineData("berry_hat 1", "berry_hat 1,berry_hat 1", "berry_hat2x1")]
    [InlineData("berry_hat 1", "frog_hat 1,frog_hat 1", null)]
    [InlineData("berry_hat 2", "berry_spoon 2", "berry_hat3x1")]
    [InlineData("berry_hat 3", "berry_hat 3", null)]
    public void OnlyWhatTheRulesAllowIsMerged(string first, string partners, string? left)
    {
        var primary = Gain(first);
        // The array always ends in an empty slot, so every case also shows that a null partner
        // does no harm. An empty partner text gives only that slot, since Gain would fail on a
        // text without a level.
        PlayerItem?[] others = [.. partners.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Gain), null];
        // Taken after the pieces are gained and before the merge, as this is what a refused merge
        // has to leave.
        var before = Owned;
        Wardrobe.MergeItems(primary, others);
        Assert.Equal(left ?? before, Owned);
    }

    [Fact]
    public void WhatWasUsedUpMeanwhileMakesNothingNew()
    {
        var (hat, other) = (Gain("berry_hat 0"), Gain("frog_hat 0"));
        // The only hat is offered as its own partner. Two pieces are needed and one exists, so it
        // must not count twice.
        Wardrobe.MergeItems(hat, [hat]);
        Assert.Equal("berry_hat0x1 frog_hat0x1", Owned);
        // The variable still points to the frog hat after its last copy is gone. Neither a merge
        // nor a sale through it may change what is owned.
        Wardrobe.ConsumeItem(other, 1);
        Wardrobe.MergeItems(hat, [other]);
        Wardrobe.SellItem(other);
        Assert.Equal("berry_hat0x1", Owned);
    }

    /// <summary>
    /// With 0 the cat still has the hat on during the merge. With 1 it has changed to another
    /// outfit, so the hat is only remembered in outfit 0, and that memory must be brought up to
    /// date as well.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void ACatWhoseHatWasMergedWearsTheBetterOneInThatOutfit(int outfitMeanwhile)
    {
        var (cat, hat, other) = (Kitchen.Engine.BaseClickerGenerator, Gain("berry_hat 0"), Gain("frog_hat 0"));
        cat.EquipItem(hat, -1);
        cat.EquipPreset(outfitMeanwhile);
        Wardrobe.MergeItems(hat, [other]);
        cat.EquipPreset(0);
        Assert.Equal(("berry_hat", 1), (cat.EquippedItems.Single().ID, cat.EquippedItems.Single().StarLevel));
    }

    /// <summary>At a party nobody sees what the cats at home have on, and nowhere the own cat's other outfits.</summary>
    [Fact]
    public void WhatIsWornElsewhereIsMissedAndComesBackBetter()
    {
        var (hat, top, spoon) = (Gain("berry_hat 0"), Gain("berry_top 0"), Gain("berry_spoon 0"));
        var (cat, friend) = (Kitchen.Engine.BaseClickerGenerator, Kitchen.HireNext());
        friend.EquipItem(top, -1);
        cat.EquipItem(hat, -1);
        cat.EquipPreset(1);
        cat.EquipItem(spoon, -1);
        // The order is that of Losers: the hat belongs to the main cat's outfit 0, the top to the
        // friend, and the spoon to the main cat's outfit 1.
        string[] names = [ItemTexts.NameOf(cat), ItemTexts.NameOf(friend), ItemTexts.NameOf(cat)];
        Assert.Equal(names, Losers());
        ProfileManager.SaveProfile(instant: true);
        App.GameEventManager.ModeChangeGenerators(ModeType.EventMode, ModeType.MainMode, null);
        // During the party no piece counts as equipped, yet the next line expects the same names.
        // The claims therefore cannot rest on EquippedCount alone.
        Assert.Equal(0, hat.EquippedCount + top.EquippedCount + spoon.EquippedCount);
        Assert.Equal(names, Losers());
        // A piece that no cat has in any outfit must name nobody.
        Assert.Empty(new PieceClaims(Gain("frog_hat 0"), 1).Names);

        Wardrobe.MergeItems(hat, [Gain("frog_hat 0")]);
        Wardrobe.MergeItems(top, [Gain("frog_top 0")]);
        Wardrobe.MergeItems(spoon, [Gain("frog_spoon 0")]);
        App.GameEventManager.ModeChangeGenerators(ModeType.MainMode, ModeType.EventMode, null);
        // The friend is looked up in the engine again after the return from the party. The main
        // cat comes back in outfit 1, where it left, and shows the better hat only after changing
        // to outfit 0.
        Assert.Equal(["berry_top1"], Worn(Kitchen.Engine.BaseIdleGenerators[0]));
        Assert.Equal(["berry_spoon1"], Worn(cat));
        cat.EquipPreset(0);
        Assert.Equal(["berry_hat1"], Worn(cat));

        // The query runs anew each time it is compared, so the second check sees the state at the
        // party. Single also fails if a piece names nobody or more than one cat.
        IEnumerable<string> Losers() => new[] { hat, top, spoon }.Select(static piece => new PieceClaims(piece, 1).Names.Single());

        static IEnumerable<string> Worn(BaseGenerator cat) => cat.EquippedItems.Select(static piece => $"{piece.ID}{piece.StarLevel}");
    }

    /// <summary>
    /// Two cats load the same save, which says that each wears the hat, but only one copy is owned.
    /// The first gets it, the second goes without, and this must not be logged as an error.
    /// </summary>
    [Fact]
    public void ACatWhoseHatWasUsedUpWhileItWasAwayComesBackWithoutOne()
    {
        var errors = new List<string>();
        var hat = Gain("berry_hat 0");
        var save = new GeneratorSave { FanEquippedItems = [new(hat.ID, hat.StarLevel)] };
        IdleBaseGenerator[] cats = [new(), new()];
        // The listener is attached only around the two Initialize calls, so errors logged at other
        // times do not count.
        EngineLog.Written += Listen;
        foreach (var cat in cats)
            cat.Initialize(App.DefinitionManager.GetIdleGeneratorDefinitions()[0], save);
        EngineLog.Written -= Listen;
        Assert.Empty(errors);
        Assert.Equal([true, false], cats.Select(cat => cat.IsEquipped(hat)));

        void Listen(LogChannel channel, string line)
        {
            if (channel == LogChannel.Error)
                errors.Add(line);
        }
    }

    [Fact]
    public void AGameKilledWhileItSewsHasAllOrNothing()
    {
        var (hat, other) = (Gain("berry_hat 0"), Gain("frog_hat 0"));
        // With the hat that comes out of the merge, these three make up the berry outfit crafted
        // further down.
        Gain("berry_top 0");
        Gain("berry_glasses 0");
        Gain("berry_spoon 0");
        ProfileManager.SaveProfile(instant: true);
        var before = Owned;

        // Each count that changes during the merge forces a save and a copy of it. Even the last
        // copy, made after pieces were already taken or added, must load as the wardrobe before
        // the merge.
        App.GameEventManager.OnItemCountDecremented += (_, _) => KillHere();
        App.GameEventManager.OnItemCountIncremented += (_, _) => KillHere();
        Wardrobe.MergeItems(hat, [other]);
        Assert.Equal(before, Restart(m_killed));
        // The real folder was written to after the last copy, and must hold the finished merge.
        Restart(Folder);
        Assert.Contains("berry_hat1x1", Owned);

        // The listeners above were registered before the restarts, so this one is registered again
        // for the game now running.
        App.GameEventManager.OnItemCountDecremented += (_, _) => KillHere();
        var pieces = Owned;
        Outfits.CraftItem(Outfit("outfit_berry"));
        // In memory all four pieces are gone at once. The killed copy must still have them and no
        // outfit, while the real folder has the outfit and no pieces.
        Assert.Equal("", Owned);
        Assert.Equal(pieces, Restart(m_killed));
        Assert.Empty(Outfits.OwnedItems);
        Assert.Equal("", Restart(Folder));
        Assert.Single(Outfits.OwnedItems);
    }

    [Fact]
    public void WhatIsSewnOrSoldIsNotLostWhereItCannotBeShown()
    {
        // The listeners below throw on purpose, so the stage gets a fault handler that does
        // nothing.
        Kitchen.Game.Stage.FaultHandler = static (_, _) => { };
        var (hat, other, sold) = (Gain("berry_hat 0"), Gain("frog_hat 0"), Gain("frog_top 0"));
        foreach (var piece in (string[])["berry_top 0", "berry_glasses 0", "berry_spoon 0"])
            Gain(piece);
        Kitchen.Engine.BaseClickerGenerator.EquipItem(hat, -1);
        var bus = App.GameEventManager;
        // From here on each listener throws, whether it hears of counts, wearing, merging,
        // crafting or selling. The wardrobe's own work has to be completed all the same, including
        // the better hat on the cat.
        bus.OnItemCountDecremented += static (_, _) => Fail();
        bus.OnItemCountIncremented += static (_, _) => Fail();
        bus.OnItemUnEquipped += static (_, _) => Fail();
        Kitchen.Engine.BaseClickerGenerator.OnItemUnequipped += static _ => Fail();
        bus.OnItemMerged += static (_, _, _) => Fail();
        bus.OnItemFanCrafted += static _ => Fail();
        bus.OnItemSold += static _ => Fail();
        Wardrobe.SellItem(sold);
        Wardrobe.MergeItems(hat, [other]);
        Assert.Equal(1, Kitchen.Engine.BaseClickerGenerator.EquippedItems.Single().StarLevel);
        Outfits.CraftItem(Outfit("outfit_berry"));
        // The tuple is evaluated from left to right, so the outfits are counted in the restarted
        // game and come from the save.
        Assert.Equal(("", 1), (Restart(Folder), Outfits.OwnedItems.Count));

        static void Fail() => throw new InvalidDataException("A picture is missing.");
    }

    [Fact]
    public void AnOutfitTakesTheSimplestCopiesAndStaysWithItsCat()
    {
        foreach (var piece in (string[])["berry_hat 2", "berry_hat 0", "berry_top 0", "berry_glasses 0"])
            Gain(piece);
        // The spoon is still missing, so this craft must do nothing. Once it is there, the hat of
        // level 0 is used and the one of level 2 stays.
        Outfits.CraftItem(Outfit("outfit_berry"));
        Assert.Empty(Outfits.OwnedItems);
        Gain("berry_spoon 1");
        Outfits.CraftItem(Outfit("outfit_berry"));
        Assert.Equal("berry_hat2x1", Owned);

        var heard = new List<string>();
        App.GameEventManager.OnItemFanEquipped += (outfit, cat) => heard.Add($"{cat} +{outfit.ID}");
        App.GameEventManager.OnItemFanUnEquipped += (outfit, cat) => heard.Add($"{cat} -{outfit.ID}");
        var (berry, frog) = (Outfits.OwnedItems[0], Outfits.GainItem("outfit_frog", 0, 1, Outfit("outfit_frog")));
        Outfits.EquipItem(berry, "anna");
        // Putting on what is already worn and taking off what is not worn are both silent.
        // Changing outfits reports the old one first, then the new one. That frees the berry
        // outfit, which then goes to ben.
        Outfits.EquipItem(berry, "anna");
        Outfits.UnequipItem(frog, "anna");
        Outfits.EquipItem(frog, "anna");
        Outfits.EquipItem(berry, "ben");
        Assert.Equal(["anna +outfit_berry", "anna -outfit_berry", "anna +outfit_frog", "ben +outfit_berry"], heard);

        ProfileManager.SaveProfile(instant: true);
        Restart(Folder);
        Assert.Equal("outfit_frog", Outfits.GetEquippedItem("anna")!.ID);
        Assert.Equal(["ben"], Outfits.GetEquippedItem("ben")!.EquippedFanIDs);
        Assert.Null(Outfits.GetEquippedItem(""));
    }

    [Fact]
    public void WornOutfitsFeedEverybodyOnceForEachKind()
    {
        var cats = Kitchen.Engine.BaseIdleGenerators;
        Kitchen.Hire(1);
        Kitchen.Hire(2);
        var plain = cats[0].GeneratorOutput(false, false);
        // Two kinds with the same buff are gained, two copies each, so both cats can wear the same
        // kind at once.
        var outfits = App.DefinitionManager.GetItemFanDatabase().Definitions.Where(outfit => outfit.BuffID == "set_classic").Take(2)
            .Select(outfit => Outfits.GainItem(outfit.ID, 0, 2, outfit)).ToList();

        // The first kind adds 0.5 to the output, and a second cat in the same kind adds nothing.
        // When that cat changes to the other kind, the halves add up to 2 rather than multiply to
        // 2.25. After the first cat undresses, it still gets 1.5 from what the second one wears.
        Wear(0, cats[0], 1.5);
        Wear(0, cats[1], 1.5);
        Wear(1, cats[1], 2);
        Outfits.UnequipItem(outfits[0], cats[0].ID);
        Assert.Equal(1.5, cats[0].GeneratorOutput(false, false) / plain, 1e-9);

        void Wear(int outfit, IdleBaseGenerator cat, double expected)
        {
            Outfits.EquipItem(outfits[outfit], cat.ID);
            Assert.Equal(expected, cats[0].GeneratorOutput(false, false) / plain, 1e-9);
        }
    }

    [Fact]
    public void ASoldCopyIsPaidOnce()
    {
        var hat = Gain("berry_hat 0");
        var reward = App.DefinitionManager.GetRewardByID(hat.ItemDefinition.SellRewardID)!;
        var sold = new List<string>();
        App.GameEventManager.OnItemSold += item => sold.Add(item.ID);
        Wardrobe.SellItem(hat);
        Wardrobe.SellItem(hat);
        Assert.Equal(["berry_hat"], sold);
        // The money is checked only after a restart, so the sale has to survive as something
        // pending. The wallet must then hold exactly one price, although SellItem was called
        // twice.
        Assert.Equal("", Restart(Folder));
        Kitchen.Game.Wallet.ClaimPendingRewards(instant: true);
        Kitchen.Game.Wallet.ClaimPendingCurrencies();
        Assert.Equal(reward.GetPrimaryCurrencyValue(realValue: true), Kitchen.Game.Wallet.GetCurrency(reward.GetPrimaryTypeAllSoftTypesAsSoft()).Value);
    }

    private static ItemFanDefinition Outfit(string id) => App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID(id)!;

    /// <summary>
    /// Takes an ID and a level parted by a space, so "berry_hat 0" gains one berry hat of level 0.
    /// The returned piece is the one to hand to the wardrobe.
    /// </summary>
    private static PlayerItem Gain(string piece)
    {
        var words = piece.Split(' ');
        return Wardrobe.GainItem(
            words[0], int.Parse(words[1]), 1, App.DefinitionManager.GetItemDatabase().GetDefinitionByID(words[0])!);
    }

    /// <summary>Keeps the files as they would be found if the game ended now.</summary>
    private void KillHere()
    {
        // Saving comes first, so that the files show the state at this very call. Later calls
        // overwrite earlier copies, and lock files are left out.
        ProfileManager.SaveProfile(instant: true);
        foreach (var file in Directory.GetFiles(Folder).Where(static file => !file.EndsWith(".lock")))
            File.Copy(file, Path.Combine(m_killed, Path.GetFileName(file)), overwrite: true);
    }

    /// <summary>
    /// Owned is read after the restart and so describes what the opened save contains.
    /// </summary>
    private string Restart(string folder)
    {
        Restart(secondsAway: 0, folder);
        return Owned;
    }
}
