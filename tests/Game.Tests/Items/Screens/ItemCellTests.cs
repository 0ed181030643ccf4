/*
 * These tests place single parts of the wardrobe on an empty canvas: item cards, the merge popup's
 * name badge, the unlock notice, the bonus display and the rows for selling. All managers are
 * added first, since the parts read inventory, progress and language from them. Most tests fill a
 * part once, then change the game's state and check that the part follows. Clicks are given as the
 * position of a part plus an offset within it, so they must change together with the layout.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Social;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

public sealed class ItemCellTests : ScreenTest
{
    public ItemCellTests() => Studio.Game.AddAllManagers();

    private static BaseGenerator MainCat => ClickerEngine.Instance!.BaseClickerGenerator;

    [Fact]
    public void ACopyIsWornByOneCatAndSaysSoInEveryLanguage()
    {
        // This cat is never added to the engine's list. Wearing a piece needs no more than an
        // initialised generator.
        var friend = new IdleBaseGenerator();
        friend.Initialize(App.DefinitionManager.GetIdleGeneratorDefinitions()[0], new GeneratorSave());
        var hat = Gain("wizard_hat", starLevel: 3);
        // The only copy goes to the friend, so the main cat can get it just by taking it away.
        friend.EquipItem(hat, 0);
        var cell = Place(ItemCells.NewOwned(Canvas), 0, 0);
        // The card stands for copy 0 of the hat and is seen from the main cat's side. The second
        // argument decides both the button and the text of the effect.
        cell.Populate(new ItemUIManager.UniquePlayerItem(hat, 0), MainCat);
        var friendsEffect = cell.DescriptionText!.Text;
        Place(ItemCells.NewOwned(Canvas), 1, 0).Populate(Definition("lantern_hat"), 1);
        Place(ItemCells.NewLocked(Canvas), 2, 0).Populate(Definition("berry_hat"));
        Place(ItemCells.NewCarrot(Canvas), 0, 1);
        Assert.Equal(ButtonState.Standard, cell.EquipButton!.ButtonState);
        Studio.Photograph("item-cells");

        // The card begins at (24, 840), so this hits its equip button 340 below the upper edge.
        Studio.Click(190, 340 + 840);
        Assert.True(MainCat.IsEquipped(hat));
        Assert.Empty(friend.EquippedItems);
        cell.Populate(new ItemUIManager.UniquePlayerItem(hat, 0), MainCat);
        Assert.Contains("Take off", cell.EquipButton.PrimaryText!.Text);
        var wornBy = cell.EquippedByText!.Text;
        // The same copy is now shown to the friend, who no longer wears it: the button offers to
        // wear it, and the effect reads differently for another kind of cat.
        cell.Populate(new ItemUIManager.UniquePlayerItem(hat, 0), friend);
        Assert.NotEqual(friendsEffect, cell.DescriptionText.Text);
        Assert.Contains("Wear", cell.EquipButton.PrimaryText.Text);

        // Populate isn't called again here. The card has to translate its texts by itself when the
        // language changes.
        Speak("german");
        Assert.NotEqual(wornBy, cell.EquippedByText.Text);
        Assert.DoesNotContain("Wear", cell.EquipButton.PrimaryText.Text);
    }

    [Fact]
    public void AnOldCardKnowsWhoWearsItsCopyNow()
    {
        var hat = Gain("berry_hat", starLevel: 0);
        MainCat.EquipItem(hat, 0);
        var cell = Place(ItemCells.NewOwned(Canvas), 0, 0);
        cell.Populate(new ItemUIManager.UniquePlayerItem(hat, 0), MainCat);
        // The wearer's name is changed after the card was filled, so the card must pick up the new
        // name without another Populate.
        PlayerName.Choose("Minka");
        Assert.Contains("Minka", cell.EquippedByText!.Text);

        cell.Object.SetActive(false);
        cell.Object.SetActive(true);
        Assert.Equal(ButtonState.Standard, cell.EquipButton!.ButtonState);
        cell.Object.SetActive(false);
        // The hat is taken off while the card is inactive. The card must ask again who wears its
        // copy when it comes back, or it would go on showing the old wearer.
        MainCat.UnequipItem(hat, true);
        cell.Object.SetActive(true);
        Assert.Equal((false, ButtonState.CTA), (cell.EquippedByText.Object.Parent!.ActiveSelf, cell.EquipButton.ButtonState));
    }

    [Fact]
    public void WhoeverWouldLoseAPieceIsNamedInFullAndWithoutABrokenWord()
    {
        var popup = ItemMergingConfirmationPopup.Create(Canvas);
        // Empty slots are enough, because the popup is opened only to get at its badge with the
        // real size and font.
        popup.Open(new ItemCraftingSlots());
        var labels = new List<GameText>();
        popup.GetPopupParent().GetAllInChildren(labels, includeInactive: true);
        // The badge is recognised by its text, a cat icon with no name behind it. Inactive labels
        // had to be collected too, as the badge may be hidden without a wearer.
        var badge = labels.Find(static label => label.Text == RichTextIconFormatter.FormatCatIcon(""))!;
        // This label has room for any name on one line and serves as the measure: a badge that
        // draws fewer letters has cut something off.
        var roomy = Kit.Label(Canvas, 0, 0, 1080, 100, new TextLook(26, Colour.White));
        foreach (var language in LocalisationManager.Instance.SupportedLanguages)
        {
            Speak(language);
            foreach (var cat in App.DefinitionManager.GetIdleGeneratorDefinitions())
            {
                var name = LocalizationUtil.GetNameLocalization(cat.ID);
                ItemCells.ShowWearer(badge, name);
                roomy.Text = badge.Text;
                // One short step lets both labels lay out their text before their corners are
                // counted.
                Studio.Game.Play(0.03);
                // A line that ends at a space doesn't draw it.
                var spaces = name.Count(static letter => letter == ' ');
                Assert.True(LettersOf(badge) >= LettersOf(roomy) - spaces, $"{name} is cut off in {language}.");
                // A name of one word must be as tall as on the roomy label, give or take one unit,
                // since more height means that the word was split. Names with spaces may wrap.
                Assert.True(spaces > 0 || HeightOf(badge) <= HeightOf(roomy) + 1, $"{name} is broken in {language}.");
            }
        }

        // Each drawn letter has four corners.
        static int LettersOf(GameText label) => label.Generator.Verts.Used.Length / 4;

        static float HeightOf(GameText label)
        {
            var heights = label.Generator.Verts.Used.ToArray().Select(static corner => corner.Position.Y).ToList();
            return heights.Max() - heights.Min();
        }
    }

    [Fact]
    public void APartyPieceOfNobodySaysWhereItComesFrom()
    {
        var cell = Place(ItemCells.NewOwned(Canvas), 0, 0);
        cell.Populate(Definition("lantern_hat"), 1);
        Assert.False(cell.EquipButton!.Object.ActiveSelf);
        Assert.True(cell.LimitedEditionBadge!.ActiveSelf);
        var owned = Gain("berry_hat", starLevel: 0);
        // The same card is filled again with an owned piece, so whatever the party piece switched
        // on or off must be reset.
        cell.Populate(new ItemUIManager.UniquePlayerItem(owned, 0), MainCat);
        Assert.True(cell.EquipButton.Object.ActiveSelf);
        Assert.False(cell.LimitedEditionBadge.ActiveSelf);
        Assert.Equal("", cell.StarLevelText!.Text);
    }

    [Fact]
    public void TheNextPiecesAreAnnouncedUntilThereAreNone()
    {
        var items = App.DefinitionManager.GetItemDatabase();
        // The shipped pieces are replaced by two with known levels, 5 and 12. With 6 trophies, 12
        // is the next.
        items.Definitions.Clear();
        items.Definitions.AddRange(
            [new() { ID = "a", UnlockProgressionLevel = 5 }, new() { ID = "b", UnlockProgressionLevel = 12 }]);
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 6;
        var area = Kit.Area(Canvas, 0, 0, 600, 100);
        // The area is inactive while the notice is put together, so that label and type are in
        // place before it first becomes active.
        area.SetActive(false);
        var notice = area.Add<ItemNextProgressionUnlockUI>();
        notice.NextProgressionUnlockText = Kit.Label(area, 0, 0, 600, 100, TextLook.Bold(30));
        notice.Initialize(ItemType.Type1);
        area.SetActive(true);
        // The limit belongs to the notice: at exactly 12 trophies it still stands, and at 13 it
        // goes because no higher level is left.
        foreach (var (trophies, isShown) in ((double, bool)[])[(6, true), (12, true), (13, false)])
        {
            WorldProgressionManager.Instance.CurrentProgressionData.WorldProgression = trophies;
            App.GameEventManager.TrophyGained();
            Assert.Equal(isShown, area.ActiveSelf);
            if (isShown)
                Assert.Equal("More at 12 trophies", notice.NextProgressionUnlockText.Text);
        }
    }

    [Fact]
    public void TheBonusOfAPieceIsShownBeforeAndAfterIt()
    {
        var bonus = Kit.Area(Canvas, 0, 0, 600, 100).Add<CollectionBonusIncreaseUI>();
        bonus.CollectionBonusBefore = Kit.Label(Canvas, 0, 0, 300, 100, TextLook.Bold(30));
        bonus.CollectionBonusAfter = Kit.Label(Canvas, 300, 0, 300, 100, TextLook.Bold(30));
        var piece = new ItemDefinition { ID = "new", CollectionBonus = 0.25 };
        // This is for a piece that isn't counted yet: 1.00 before, and 1.00 + 0.25 after it.
        bonus.SetCollectionBonusBeforeText(piece);
        Assert.EndsWith("x1.00", bonus.CollectionBonusBefore.Text);
        Assert.EndsWith("x1.25", bonus.CollectionBonusAfter.Text);
        // Here the piece is taken as already counted, so the value before is worked out backwards:
        // 1 / 1.25 = 0.80.
        bonus.SetCollectionBonusText(piece);
        Assert.EndsWith("x0.80", bonus.CollectionBonusBefore.Text);
        Gain("berry_hat", starLevel: 0);
        // For a hat that is already owned, nothing is added on top.
        bonus.SetCollectionBonusBeforeText(Definition("berry_hat"));
        Assert.EndsWith("x1.00", bonus.CollectionBonusAfter.Text);
    }

    [Fact]
    public void PiecesToSellStandInRowsUntilTheyAreGone()
    {
        var area = Kit.Area(Canvas, 24, 300, 1032, 800);
        var list = area.Add<ItemSellUIManager>();
        list.CollectionParent = area;
        var (hat, top) = (PlayerInventoryManager.Instance!.GainItem("berry_hat", 1, 2, Definition("berry_hat")), Gain("berry_top", 0));
        list.PopulateCollection([hat, top]);
        // Filling the list a second time must replace the rows and not double them.
        list.PopulateCollection([hat, top]);
        var rows = new List<ItemSellUI>();
        area.GetAllInChildren(rows);
        Assert.Equal([top, hat], rows.Select(static row => row.Item));
        // A single copy gets the plain button. The hat has two, so its button is highlighted until
        // one has been sold.
        Assert.Equal([ButtonState.Standard, ButtonState.CTA], rows.Select(static row => row.SellButton.ButtonState));
        // The row is placed by hand so that the click below is sure to hit it: 300 for the area,
        // 210 for the row and 90 into it.
        rows[1].Rect.PlaceFromTop(0, 210, 1032, ItemSellUI.Height);
        Studio.Photograph("item-sell");

        Studio.Click(24 + 880, 300 + 210 + 90);
        list.ItemSold(hat);
        Assert.Equal((1, "Owned: 1", ButtonState.Standard), (hat.Count, rows[1].OwnedCountText.Text, rows[1].SellButton.ButtonState));
        list.RemoveItem(hat);
        Studio.Game.Play(0.1);
        Assert.Same(rows[0], area.GetInChildren<ItemSellUI>());
    }

    private static ItemDefinition Definition(string id) => App.DefinitionManager.GetItemDatabase().GetDefinitionByID(id)!;

    private static PlayerItem Gain(string id, int starLevel) =>
        PlayerInventoryManager.Instance!.GainItem(id, starLevel, 1, Definition(id));

    private void Speak(string language)
    {
        // The change takes several frames. Playing on until it has completed means that the labels
        // are checked in the new language.
        var change = LocalisationManager.Instance.ChangeLanguage(language);
        while (!change.IsCompleted)
            Studio.Game.Play(0.03);
    }

    private static T Place<T>(T cell, int column, int row) where T : Component
    {
        // Columns are 349 apart and rows 416, so column 1 in row 0 begins at (373, 840).
        cell.Rect.PlaceFromTop(24 + 349 * column, 840 + 416 * row, ItemCells.Width, ItemCells.Height);
        return cell;
    }
}
