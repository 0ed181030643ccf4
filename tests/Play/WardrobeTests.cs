/*
 * Drives the wardrobe through its visible controls and checks the inventory, the equipped items
 * and the badges behind it. The long test walks through dressing, merging and sewing in one game,
 * so each step builds on the pieces that Fill put there and on what earlier steps used up. The
 * other two start from a fresh game and follow the ways out of the wardrobe to the shop and into
 * it from the cats. Steps wait a fixed time after a click, since the screens need game time to
 * open, close and animate.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Play;

/// <summary>The wardrobe as its player uses it.</summary>
public sealed class WardrobeTests
{
    [Fact]
    public void APlayerDressesSewsAndCollectsByKeysAlone()
    {
        using var game = new PlayedGame { UsesKeyboard = true };
        game.ChooseCat();
        game.PlayedLong(trophies: 80, cats: 5);
        // The pieces have to be there before the wardrobe opens, because the merge and the set
        // further down use them.
        Fill();
        Press("outfits", "wardrobe-hats");
        // No collection brings a bonus yet, and the line that leads there is hidden so long.
        var wardrobe = ItemCollectionBaseScreen.Instance!.ItemCollectionScreen;
        wardrobe.CollectionBonusButton.Object.SetActive(true);
        Press("Bonus", "wardrobe-bonus");
        Assert.True(wardrobe.CollectionBonusPopup.IsOpen());
        Assert.Empty(game.Screen.MisfitTexts());
        game.Press(Key.Escape);
        // The popup is given time to close before it is asked whether it is open.
        game.Step(0.6);
        Assert.False(wardrobe.CollectionBonusPopup.IsOpen());
        Press("WardrobeDressAll", "wardrobe-dressed");
        // Four pieces are worn after one press, as many as the kinds Fill provides: hat, glasses,
        // top and spoon.
        Assert.Equal(4, ClickerEngine.Instance!.BaseClickerGenerator.EquippedItems.Count);
        Press("Next", "wardrobe-friend");
        Press("TabSpoons", "wardrobe-spoons");
        Press("About", "wardrobe-popup");
        Press("Next", "wardrobe-popup-friend");
        game.Press(Key.Escape);
        game.Step(0.6);

        Press("TabSurprises", "wardrobe-surprises");
        Assert.True(SceneStateManager.Instance!.IsSceneLoaded(SceneName.GachaOdds));
        game.Press(Key.Escape);
        game.Step(0.6);

        Press("TabMerge", "wardrobe-merge-empty");
        foreach (var piece in (string[])["frog_hat", "bee_hat", "lantern_hat"])
        {
            // The control is looked up anew for every piece, because laying one on the table
            // changes which copies count as free.
            game.Use(game.Screen.Controls.Find(control => IsFree(control, piece))!);
            game.Step(0.4);
        }
        game.Picture("wardrobe-merge");
        Press("MergeButton", "wardrobe-confirm");
        // The short wait takes the picture in the middle of the animation. The next one follows at
        // 0.35 + 0.75 = 1.1 seconds, and the last button is pressed after 2.6 seconds.
        Press("MergeConfirmButton", "wardrobe-whirl", seconds: 0.35);
        game.Step(0.75);
        game.Picture("wardrobe-new");
        game.Step(1.5);
        Press("MergeDone", "wardrobe-merged");
        // Three hats with one star each have become one frog_hat with two. Fill adds no frog_hat
        // of two stars, so a count of 1 can come from this merge alone.
        Assert.Equal(1, PlayerInventoryManager.Instance!.GetOwnedItem("frog_hat", 2)!.Count);

        Press("TabSets", "wardrobe-sets");
        Press("SetSewButton", "wardrobe-sets-confirm");
        Press("MergeConfirmButton", "wardrobe-sets-new");
        Press("Next", "wardrobe-sets-friend");
        Press("Equip", "wardrobe-sets-worn");
        game.Press(Key.Escape);
        game.Step(0.6);
        Assert.True(SceneStateManager.Instance.AllPermanentScreensClosed);
        // The restart shows that the outfit was saved and not just held in memory. The friend is
        // therefore looked up afterwards, in the restarted game.
        game.Restart();
        var friend = ClickerEngine.Instance.BaseIdleGenerators[1];
        Assert.Equal("outfit_berry", FanInventoryManager.Instance!.GetEquippedItem(friend.ID)!.ID);

        // Only whoever wears an outfit comes along to the tower.
        game.Show(SceneName.Map);
        var tower = game.Stage.Find<MapScreen>()!.TowerScreen;
        tower.OpenScreen();
        game.Step(1);
        game.Picture("tower-friend");
        var guests = new List<CatVisualSetupUI>();
        tower.GetPopupParent().GetAllInChildren(guests);
        // The guests' styles are compared with the style that the same guest object gives for the
        // friend, so the check doesn't depend on a position in the list.
        Assert.Contains(guests, guest => guest.GetStyle == guest.GetIdleCatStyle(friend));

        // Clicks a control, lets the game run for the given seconds and takes a picture. The wait
        // comes first so that the picture shows the result of the click.
        void Press(string name, string picture, double seconds = 0.6)
        {
            game.Click(name);
            game.Step(seconds);
            game.Picture(picture);
        }
    }

    [Fact]
    public void TheLastCardLeadsToTheShop()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        game.PlayedLong(trophies: 80, cats: 1);
        game.Click("outfits");
        game.Step(0.6);
        var hats = ItemCollectionBaseScreen.Instance!.ItemCollectionScreen.ItemUIManagers[0].ScrollGrid;
        // The position runs to 1 at the end of the list, where the card with the button to the
        // shop lies. The step after it lets the grid follow before the click.
        hats.NormalisedScrollPosition = 1;
        game.Step(0.3);
        game.Picture("wardrobe-more");
        game.Click("MoreItemsButton");
        game.Step(1);
        Assert.Equal(BottomBarButtonType.StoreTab, SceneStateManager.Instance!.CurrentlyOpenBottomMenu());
        Assert.False(ItemCollectionBaseScreen.Instance.ItemCollectionScreen.IsOpen());
    }

    [Fact]
    public void TheWayThereFromTheCatsWearsTheBadgeOfTheTab()
    {
        using var game = new PlayedGame();
        game.ChooseCat();
        game.PlayedLong(trophies: 3, cats: 1);
        OpenCats();
        // State and badge are compared as one pair, so a failure shows both values.
        Assert.Equal((ButtonState.Disabled, UINotificationType.Unlock), (Way.ButtonState, Way.UINotificationHandler!.CurrentNotificationType));

        // The wardrobe opens while the sheet is closed, and there is a piece in it already.
        game.Press(Key.Escape);
        game.Step(1);
        // The progression is set before the events are raised, because the first of them hands
        // over this same data object.
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 5;
        App.GameEventManager.WorldProgressionComplete(WorldProgressionManager.Instance.CurrentProgressionData);
        App.UIEventManager.WorldProgressionUIRefresh();
        var hat = App.DefinitionManager.GetItemDatabase().GetDefinitionByID("berry_hat")!;
        var owned = PlayerInventoryManager.Instance!.GainItem(hat.ID, 0, 1, hat);
        // The piece was put into the inventory directly, so the test raises the purchase event
        // itself. The badge is expected to turn to New after it.
        App.GameEventManager.ItemPurchased(owned, 0, "");
        game.Step(1);
        AssertLikeTheTab(UINotificationType.New);

        // The control is found by the identity of its object and not by a name, so it is surely
        // the button whose badge was checked before.
        game.Use(game.Screen.Controls.Find(static control => control.Button.Object == Way.Object)!);
        game.Step(1);
        Assert.True(ItemCollectionBaseScreen.Instance!.ItemCollectionScreen.IsOpen());
        game.Press(Key.Escape);
        game.Step(1);
        // Having looked into the wardrobe ends New, but the hat is still unworn, so a weaker badge
        // stays until EquipItem removes it.
        AssertLikeTheTab(UINotificationType.Exlamation);
        ClickerEngine.Instance!.BaseClickerGenerator.EquipItem(owned, -1);
        AssertLikeTheTab(UINotificationType.None);

        // Opens the cats first, then expects the same badge on the tab at the bottom and on the
        // button in the sheet. The button must also be usable by now.
        void AssertLikeTheTab(UINotificationType expected)
        {
            OpenCats();
            Assert.Equal(expected, BottomBarNotificationManager.Instance!.OutfitsNotification!.CurrentNotificationType);
            Assert.Equal((ButtonState.Standard, expected), (Way.ButtonState, Way.UINotificationHandler!.CurrentNotificationType));
        }

        void OpenCats()
        {
            // The tab is clicked only when another or none is open. After EquipItem the sheet is
            // still open from the check before, and this call then goes straight on.
            if (SceneStateManager.Instance!.CurrentlyOpenBottomMenu() != BottomBarButtonType.ClickerGeneratorTab)
                game.Click("clicker");
            game.Step(1);
            game.Picture($"way to the wardrobe {Way.UINotificationHandler!.CurrentNotificationType}");
        }
    }

    /// <summary>
    /// Read anew from the current screen at every use, so no button is kept from an earlier state
    /// of the sheet.
    /// </summary>
    private static UberButton Way => GeneratorsScreen.Instance!.ItemCollectionButton;

    /// <summary>A copy with one star that doesn't lie on the sewing table yet.</summary>
    private static bool IsFree(Control control, string piece) =>
        control.Button.Object.GetInParents<ItemSmallUI>()?.Item is { Selected: false, PlayerItem.StarLevel: 1 } copy
        && copy.PlayerItem.ID == piece;

    /// <summary>
    /// Gives pieces as ID, stars and count. There are three different hats with exactly one star
    /// for the merge, and hat, glasses, top and spoon of the berry set without stars for the
    /// sewing. The second copies leave something over when one set is used up.
    /// </summary>
    private static void Fill()
    {
        var items = App.DefinitionManager.GetItemDatabase();
        foreach (var (id, stars, count) in ((string, int, int)[])[
            ("wizard_hat", 3, 1), ("baker_hat", 2, 1), ("frog_hat", 1, 1), ("lantern_hat", 1, 1), ("bee_hat", 1, 1),
            ("berry_hat", 1, 1), ("berry_hat", 0, 2), ("berry_glasses", 0, 2), ("berry_top", 0, 2), ("berry_spoon", 0, 2),
            ("wizard_top", 0, 1), ("wizard_glasses", 0, 1), ("sailor_spoon", 1, 1)])
            PlayerInventoryManager.Instance!.GainItem(id, stars, count, items.GetDefinitionByID(id)!);
    }
}
