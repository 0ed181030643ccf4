using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

public sealed class DressingTests : KitchenTest
{
    private static PlayerInventoryManager Wardrobe => PlayerInventoryManager.Instance!;

    private ClickerBaseGenerator MainCat => Kitchen.Engine.BaseClickerGenerator;

    [Fact]
    public void ClothesHelpAndTheLastCopyGoesToWhoAsksLast()
    {
        var hat = Hats().Find(hat => hat.EquippedSkillID == "wear_hat_bite")!;
        var item = Wardrobe.GainItem(hat.ID, 0, 1, hat);
        var friend = Kitchen.Hire(1);
        var output = MainCat.GeneratorOutput(false, false);
        MainCat.EquipItem(item, -1);
        Assert.True(MainCat.GeneratorOutput(false, false) > output);
        Assert.Equal(hat.ID, MainCat.EquipPresets[0][(int)hat.Type].ItemID);

        friend.EquipItem(item, -1);
        Assert.False(friend.IsEquipped(item));
        MainCat.EquipPreset(1);
        Assert.Equal(output, MainCat.GeneratorOutput(false, false));
        friend.EquipItem(item, -1);
        Assert.True(friend.IsEquipped(item));
        MainCat.EquipPreset(0);
        Assert.True(MainCat.IsEquipped(item));
        Assert.False(friend.IsEquipped(ItemType.Type1));
        Assert.Equal(1, item.EquippedCount);
    }

    [Fact]
    public void ChangingAHatTellsOfBoth()
    {
        var (old, young) = (Hats()[0], Hats()[1]);
        var heard = new List<string>();
        App.GameEventManager.OnItemEquipped += (item, slot) => heard.Add($"+{item.ID}{slot}");
        App.GameEventManager.OnItemUnEquipped += (item, slot) => heard.Add($"-{item.ID}{slot}");
        MainCat.EquipItem(Wardrobe.GainItem(old.ID, 0, 1, old), -1);
        MainCat.EquipItem(Wardrobe.GainItem(young.ID, 2, 3, young), 2);
        Assert.Equal([$"+{old.ID}0", $"-{old.ID}0", $"+{young.ID}2"], heard);
        Assert.Equal(new ItemMapping(young.ID, 2), MainCat.EquipPresets[0][0]);
    }

    [Fact]
    public void EverybodyIsDressedTheSameAfterARestart()
    {
        var (hat, top) = (Hats()[0], App.DefinitionManager.GetItemDatabase().Definitions.Find(item => item.Type == ItemType.Type3)!);
        Wardrobe.RewardItem(hat, -1, "test");
        Wardrobe.RewardItem(hat, -1, "test");
        Wardrobe.RewardItem(top, 3, "test");
        Kitchen.HireNext().EquipItem(Wardrobe.GetOwnedItem(hat.ID, -1)!, 1);
        MainCat.EquipPreset(2);
        MainCat.EquipItem(Wardrobe.GetOwnedItem(top.ID, 3)!, -1);
        MainCat.EquipItem(Wardrobe.GetOwnedItem(hat.ID, -1)!, -1);
        ProfileManager.SaveProfile(instant: true);
        Restart();

        Assert.Equal((2, 3), (MainCat.ActivePreset, MainCat.EquippedItems[1].StarLevel));
        Assert.Equal([hat.ID, top.ID], MainCat.EquippedItems.Select(item => item.ID));
        Assert.Equal(hat.ID, Kitchen.Engine.BaseIdleGenerators[0].EquippedItems.Single().ID);
        MainCat.EquipPreset(0);
        Assert.Empty(MainCat.EquippedItems);
    }

    [Theory]
    [InlineData(ModeType.MainMode)]
    [InlineData(ModeType.EventMode)]
    public void APieceThatIsWonAgainStaysWithTheFriendWhoGetsIt(ModeType placeOfSale)
    {
        var hat = Hats()[0];
        MainCat.EquipItem(Wardrobe.GainItem(hat.ID, 0, 1, hat), -1);
        Kitchen.HireNext();
        MainCat.EquipPreset(1);
        ProfileManager.SaveProfile(instant: true);
        App.GameEventManager.ModeChangeGenerators(placeOfSale, ModeType.MainMode, null);
        Wardrobe.ConsumeItem(Wardrobe.GetOwnedItem(hat.ID, 0)!, 1);
        App.GameEventManager.ModeChangeGenerators(ModeType.MainMode, placeOfSale, null);

        MainCat.EquipPreset(0);
        Kitchen.Engine.BaseIdleGenerators[0].EquipItem(Wardrobe.GainItem(hat.ID, 0, 1, hat), -1);
        ProfileManager.SaveProfile(instant: true);
        Restart();
        Assert.Empty(MainCat.EquippedItems);
        Assert.Equal(hat.ID, Kitchen.Engine.BaseIdleGenerators[0].EquippedItems.Single().ID);
    }

    [Fact]
    public void PiecesOfANewerVersionAreKept()
    {
        Kitchen.Game.Profile.PlayerProfile.ClickerPlayerProfileItems.OwnedItems.Add(new("piece of tomorrow", 2, 1));
        SaveStore.DefaultSave.Instance.Save();
        for (var i = 0; i < 2; i++)
        {
            Restart();
            Assert.Equal("piece of tomorrow", Wardrobe.UnknownItems.Single().ID);
            ProfileManager.SaveProfile(instant: true);
        }
    }

    private static List<ItemDefinition> Hats() =>
        App.DefinitionManager.GetItemDatabase().Definitions.FindAll(item => item.Type == ItemType.Type1);
}
