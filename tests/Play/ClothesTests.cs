using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

/// <summary>What cats wear is seen wherever they are seen.</summary>
public sealed class ClothesTests
{
    private const string c_ownHat = "berry_hat";
    private const string c_friendsHat = "frog_hat";

    [Fact]
    public void DressedOnceSeenEverywhere()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        game.PlayedLong(trophies: 20, cats: 3);
        Dress(ClickerEngine.Instance!.BaseClickerGenerator, c_ownHat);
        Dress(ClickerEngine.Instance.BaseIdleGenerators[^1], c_friendsHat);
        game.Restart(secondsLater: 3600);

        AssertSeen<OfflineEarningsScreen>(game, c_friendsHat);
        game.Picture("clothes-offline");
        game.Press(Key.Escape);
        game.Step(1);
        AssertSeen<GameVisualsManager>(game, c_friendsHat);
        Assert.True(GameVisualsManager.Instance!.MainCat.CatItems!.IsItemEquipped(c_ownHat));
        game.Picture("clothes-world");

        game.Click("clicker");
        game.Step(1);
        AssertSeen<ClickerGeneratorUI>(game, c_ownHat);
        AssertSeen<IdleGeneratorUI>(game, c_friendsHat);
        game.Picture("clothes-list");
        var friend = ClickerEngine.Instance!.BaseIdleGenerators[^1];
        GeneratorsScreen.Instance!.OpenIdleDetailsPopup(friend, newBuffIndex: -1);
        game.Step(1);
        Assert.True(GeneratorsScreen.Instance.IdleGeneratorDetailsPopup.CatPortrait.Cat.Get<CatItemsUI>()!.IsItemEquipped(c_friendsHat));
    }

    private static void Dress(BaseGenerator cat, string piece)
    {
        var definition = App.DefinitionManager.GetItemDatabase().GetDefinitionByID(piece)!;
        cat.EquipItem(PlayerInventoryManager.Instance!.GainItem(piece, 0, 1, definition), -1);
    }

    private static void AssertSeen<T>(PlayedGame game, string piece) where T : Component
    {
        var (places, clothes) = (new List<T>(), new List<CatOutfit>());
        game.Stage.FindAll(places);
        foreach (var place in places)
            place.Object.GetAllInChildren(clothes);
        Assert.Contains(clothes, outfit => outfit.IsItemEquipped(piece));
    }
}
