/*
 * These tests run a real PlayerInventoryManager over a small made-up save and check how owned
 * pieces are stacked, consumed, worn and rewarded. The constructor puts two stacks of one hat and
 * one unknown piece into the profile and then adds the manager. Item events go into m_events as
 * short strings, so a test can compare both their content and their order. Each test begins with
 * three berry hats of star level 0, at slots 0 to 2.
 */
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

public sealed class InventoryTests : IDisposable
{
    private readonly TestGame m_game = new();
    private readonly PlayerInventoryManager m_inventory;
    private readonly List<string> m_events = [];

    public InventoryTests()
    {
        // The arguments are ID, count and star level. The profile has to be filled before the
        // manager is added below, because the manager takes its stock from it: 2 and 1 hats become
        // a single entry of 3.
        m_game.Profile.PlayerProfile.ClickerPlayerProfileItems.OwnedItems =
        [
            new("berry_hat", 2, 0), new("from_the_future", 4, 1), new("berry_hat", 1, 0)
        ];
        m_inventory = m_game.Add<PlayerInventoryManager>();
        // Listening starts after the manager has been added, so m_events holds what a test causes
        // and nothing from loading.
        App.GameEventManager.OnItemCountIncremented += (item, count) => m_events.Add($"{item.ID} +{count}");
        App.GameEventManager.OnItemCountDecremented += (item, count) => m_events.Add($"{item.ID} -{count}");
        App.GameEventManager.OnItemUnEquipped += (item, slot) => m_events.Add($"{item.ID} off {slot}");
    }

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void ASaveLoadsWithUnknownPiecesKept()
    {
        Assert.Equal(3, Assert.Single(m_inventory.OwnedItems).Count);
        Assert.Equal("from_the_future", Assert.Single(m_inventory.UnknownItems).ID);
    }

    [Fact]
    public void CopiesOfOneStarLevelShareAnEntry()
    {
        var hat = m_inventory.GetOwnedItem("berry_hat", 0)!;
        Assert.Equal(hat, Gain("berry_hat", 2));
        // EquippedBySlots grows with Count, one slot for each copy: 3 + 2 = 5.
        Assert.Equal((5, 5), (hat.Count, hat.EquippedBySlots.Count));
        var better = Gain("berry_hat", 1, starLevel: 1);
        Assert.NotEqual(hat, better);
        // Star level -1 asks for the hat without naming a level. With levels 0 and 1 both owned,
        // the entry of level 0 comes back.
        Assert.Equal(hat, m_inventory.GetOwnedItem("berry_hat", -1));
        Assert.Equal(["berry_hat +2", "berry_hat +1"], m_events);
    }

    [Fact]
    public void TheLastEntryFillsTheGap()
    {
        var (glasses, top) = (Gain("berry_glasses", 1), Gain("berry_top", 1));
        m_inventory.ConsumeItem(glasses, 1);
        Assert.Equal(["berry_hat", "berry_top"], m_inventory.OwnedItems.Select(item => item.ID));
        Assert.False(m_inventory.OwnsItemID("berry_glasses"));

        m_events.Clear();
        // The glasses are already gone and the top now stands at their index 1. A stale index
        // would take the top instead, so neither an event nor a loss may follow.
        m_inventory.ConsumeItem(glasses, 1);
        Assert.Empty(m_events);
        m_inventory.ConsumeItem(top, 1);
        Assert.Equal(["berry_hat"], m_inventory.OwnedItems.Select(item => item.ID));
    }

    [Fact]
    public void CatsKeepTheirPieceAsLongAsCopiesAreFree()
    {
        var (anna, ben) = (Cat("anna"), Cat("ben"));
        var hat = m_inventory.GetOwnedItem("berry_hat", 0)!;
        anna.EquipItem(hat, 0);
        ben.EquipItem(hat, 2);
        // Three copies become two, so slot 2 disappears. Ben moves to the free slot 1 rather than
        // losing his hat, and no unequip event is raised.
        m_inventory.ConsumeItem(hat, 1);
        Assert.Equal([anna, ben], hat.EquippedBySlots);
        Assert.Equal(["berry_hat -1"], m_events);

        m_events.Clear();
        m_inventory.ConsumeItem(hat, 1);
        Assert.Equal((1, 1, false), (hat.Count, hat.EquippedCount, ben.IsEquipped(hat)));
        // The order counts: the cat is undressed before the smaller count is announced.
        Assert.Equal(["berry_hat off 1", "berry_hat -1"], m_events);
        // Slot -1 leaves the choice of slot to the item. The one remaining copy is anna's, so the
        // answer is -1 and nothing changes.
        Assert.Equal(-1, hat._Equip(ben, -1));
        Assert.Equal([anna], hat.EquippedBySlots);
    }

    [Fact]
    public void ACatNeverHoldsTwoCopies()
    {
        var anna = Cat("anna");
        var hat = m_inventory.GetOwnedItem("berry_hat", 0)!;
        anna.EquipItem(hat, 0);
        anna.EquipItem(hat, 1);
        Assert.Equal([null, anna, null], hat.EquippedBySlots);
        Assert.Equal(1, hat.EquippedCount);
    }

    [Fact]
    public void ARewardTellsWhichCopyIsNew()
    {
        var bought = new List<(string, int, int)>();
        App.GameEventManager.OnItemPurchased += (item, slot) => bought.Add((item.ID, item.StarLevel, slot));
        var hat = App.DefinitionManager.GetItemDatabase().GetDefinitionByID("berry_hat")!;
        m_inventory.RewardItem(hat, -1, "gift");
        m_inventory.RewardItem(hat, 2, "gift");
        // The slot is the index of the new copy: the fourth hat of level 0 gets 3, the first of
        // level 2 gets 0. Asking for level -1 rewards level 0.
        Assert.Equal([("berry_hat", 0, 3), ("berry_hat", 2, 0)], bought);
    }

    [Fact]
    public void ListsWhatThePlayerCouldStillFind()
    {
        var found = new List<ItemDefinition>();
        m_inventory.GetUnownedUnlockedItemDefinitions(ItemType.Type1, false, 5, found);
        Assert.NotEmpty(found);
        Assert.All(found, item => Assert.True(
            item is { Type: ItemType.Type1, EventOnly: false, UnlockProgressionLevel: <= 5 } && item.ID != "berry_hat"));

        found.Clear();
        // Nothing counts as missed until the player owns a piece of that set. The snow hat then
        // brings up its three companions.
        m_inventory.GetMissedEventItems(found);
        Assert.Empty(found);
        Gain("snow_hat", 1);
        m_inventory.GetMissedEventItems(found);
        Assert.Equal(["snow_glasses", "snow_spoon", "snow_top"], found.Select(item => item.ID).Order());
        Assert.Equal(1, PlayerInventoryManager.GetCollectionBonusMultiplier());
    }

    private static IdleBaseGenerator Cat(string id)
    {
        var cat = new IdleBaseGenerator();
        cat.Initialize(new GeneratorDefinition { ID = id }, new GeneratorSave());
        return cat;
    }

    private PlayerItem Gain(string id, int count, int starLevel = 0) =>
        m_inventory.GainItem(id, starLevel, count, App.DefinitionManager.GetItemDatabase().GetDefinitionByID(id)!);
}
