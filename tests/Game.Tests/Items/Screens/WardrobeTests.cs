/*
 * These tests use the whole wardrobe screen together with the bottom bar, as a player would, and
 * check dressing, merging, sewing outfits, badges and speed. The constructor loads both scenes
 * over a game with all managers, and nothing is open until Press sends the tab's event. OpenTab,
 * Choose and the buttons then act on the open screen, and each helper plays the game on so that
 * the screen can react. Hire and Gain supply cats and pieces. The expected results are read from
 * the managers as well as from the screen.
 */
using System.Diagnostics;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

[Collection("Screen")]
public sealed class WardrobeTests : IDisposable
{
    private readonly ScreenStudio m_studio = new();

    public WardrobeTests()
    {
        m_studio.Game.AddAllManagers();
        // The progress is set before the feature unlocks are initialised and the scenes loaded, so
        // that these already start out with 80 trophies.
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 80;
        m_studio.Game.Add<FeatureUnlockManager>().Initalize();
        m_studio.Stage.LoadNow(new ItemCollectionScene());
        m_studio.Stage.LoadNow(new BottomBarScene());
        m_studio.Game.Play(0.1);
    }

    private static ClickerEngine Engine => ClickerEngine.Instance!;

    private static PlayerInventoryManager Inventory => PlayerInventoryManager.Instance!;

    private static ItemCollectionScreen Screen => ItemCollectionBaseScreen.Instance!.ItemCollectionScreen;

    private static CraftingUIManager Bench => CraftingUIManager.Instance!;

    public void Dispose() => m_studio.Dispose();

    [Fact]
    public void EverybodyGetsTheBestPieceThatIsLeft()
    {
        var (anna, ben) = (Hire(0), Hire(1));
        Gain("frog_hat", 2, 2);
        Gain("berry_hat", 1, 1);
        Press(BottomBarButtonType.OutfitsTab);
        // Going to the crafting tab and back checks that the first tab still works after a change
        // of tabs.
        OpenTab(4);
        OpenTab(0);
        Assert.Equal(ButtonState.CTA, Screen.AutoEquipFans.ButtonState);
        Screen.OnAutoEquipFans();
        m_studio.Game.Play(0.1);
        // There are two frog hats of level 2 and one berry hat of level 1 for three cats. The main
        // cat is served first, then the friends in the order of hiring, so ben gets the weaker
        // hat.
        Assert.Equal(["frog_hat", "frog_hat", "berry_hat"], Dressed(Engine.BaseClickerGenerator, anna, ben));
        Assert.Equal(ButtonState.Standard, Screen.AutoEquipFans.ButtonState);
        // Pressing the tab of the open screen closes it.
        Press(BottomBarButtonType.OutfitsTab);
        Assert.False(Screen.IsOpen());
        Assert.False(SceneStateManager.Instance!.IsBottomMenuOpen());
    }

    /// <summary>The frog's hat strengthens bites, the bee's strengthens friends.</summary>
    [Theory]
    [InlineData("frog_hat", "Your bites", true)]
    [InlineData("bee_hat", "Friends eat", false)]
    public void APieceForBitesTellsWhatABiteIsMadeOf(string piece, string effect, bool isExplained)
    {
        var popup = ItemCollectionBaseScreen.Instance!.ItemPopup;
        popup.Initialize(App.DefinitionManager.GetItemDatabase().GetDefinitionByID(piece)!, 1);
        Assert.StartsWith(effect, popup.DescriptionText.Text);
        Assert.Equal(isExplained, popup.BiteRule.Object.ActiveSelf);
        // The other side of the popup has no use for the rule about bites, so it must go even for
        // the frog's hat.
        popup.ToggleBuff();
        Assert.False(popup.BiteRule.Object.ActiveSelf);
    }

    [Theory]
    [InlineData("lantern_hat", true)]
    [InlineData("frog_hat", false)]
    public void APartyPieceShinesInItsDetails(string piece, bool isFromParty)
    {
        var popup = ItemCollectionBaseScreen.Instance!.ItemPopup;
        popup.Initialize(App.DefinitionManager.GetItemDatabase().GetDefinitionByID(piece)!, 1);
        // The gradient must be active and enabled, as the component may be there for an ordinary
        // piece too.
        Assert.Equal(isFromParty, popup.EventObjects.Exists(static part => part.Get<UIGradientRotator>() is { IsActiveAndEnabled: true }));
    }

    [Fact]
    public void TheTableLosesWhatHasGoneElsewhereAndRefusesWhatIsPerfect()
    {
        foreach (var piece in (string[])["berry_hat", "berry_glasses", "berry_top", "berry_spoon", "frog_hat"])
            Gain(piece, 0, 1);
        // Level 10 is as far as a piece goes, so this one can't be merged any further and the
        // table must refuse it.
        Gain("wizard_hat", 10, 1);
        Press(BottomBarButtonType.OutfitsTab);
        OpenTab(4);
        Choose("wizard_hat");
        Assert.Null(Bench.Slots.PrimaryItem);
        Choose("berry_hat");
        Choose("frog_hat");
        Assert.Equal((true, ButtonState.CTA), (Bench.IsMergeSlotFull(), Bench.MergeButton.ButtonState));

        // Sewing uses up the berry pieces, among them the hat that lies on the table. The slot has
        // to let go of it, or a merge would work with a piece that is no longer owned.
        FanInventoryManager.Instance!.CraftItem(App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID("outfit_berry")!);
        Assert.Null(Bench.Slots.PrimaryItem);
        m_studio.Game.Play(0.1);
        // The frog and wizard hats are left. The first crafting list shows hats, so the other
        // kinds don't count here.
        Assert.Equal(2, Screen.ItemCraftingUIManagers[0].ScrollGridObjectCount());
    }

    [Fact]
    public void NothingGoesThatSomebodyWearsWithoutAQuestionThatNamesThem()
    {
        foreach (var piece in (string[])["berry_hat", "berry_glasses", "berry_top", "berry_spoon", "frog_hat"])
            Gain(piece, 0, 1);
        var (anna, definition) = (Hire(0), App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID("outfit_berry")!);
        Engine.BaseClickerGenerator.EquipItem(Inventory.GetOwnedItem("berry_top", 0)!, -1);
        // The top was put on in the first preset. Changing to another means that the cat doesn't
        // visibly wear it now, and yet the question must name her.
        Engine.BaseClickerGenerator.EquipPreset(1);
        Press(BottomBarButtonType.OutfitsTab);
        OpenTab(5);
        Screen.ItemFanUIManager.CraftItem(definition);
        m_studio.Game.Play(0.5);
        m_studio.Photograph("sew-other-outfit");
        Assert.True(Screen.ItemFanUIManager.ConfirmationPopup.IsOpen());
        Assert.Equal([ItemTexts.NameOf(Engine.BaseClickerGenerator)], Named(Screen.ItemFanUIManager.ConfirmationPopup));
        Screen.ItemFanUIManager.ConfirmationPopup.CloseScreen();

        // This time the worn piece is the partner and not the piece to be improved, and it must be
        // asked about as well.
        anna.EquipItem(Inventory.GetOwnedItem("berry_hat", 0)!, -1);
        OpenTab(4);
        Choose("frog_hat");
        Choose("berry_hat");
        Bench.OnMergePressed();
        m_studio.Game.Play(0.5);
        m_studio.Photograph("merge-worn-partner");
        Assert.Equal([ItemTexts.NameOf(anna)], Named(Bench.MergingConfirmationPopup));

        // Collects the names next to a cat icon on the labels that are visible. The name is what
        // follows the last closing bracket of the markup, without surrounding spaces.
        static IEnumerable<string> Named(NestedPopup popup)
        {
            var labels = new List<GameText>();
            popup.GetPopupParent().GetAllInChildren(labels);
            return labels.FindAll(static label => label.Object.ActiveInHierarchy && label.Text.Contains("<sprite name=Cat"))
                .ConvertAll(static label => label.Text[(label.Text.LastIndexOf('>') + 1)..].Trim());
        }
    }

    [Fact]
    public void AnOutfitIsTakenOffTheCatThatWearsIt()
    {
        var (anna, ben) = (Hire(0), Hire(1));
        var outfits = FanInventoryManager.Instance!;
        var definition = App.DefinitionManager.GetItemFanDatabase().GetDefinitionByID("outfit_berry")!;
        var outfit = outfits.GainItem(definition.ID, 0, 1, definition);
        // The only copy goes to ben, while the screen will open on anna, the first friend.
        outfits.EquipItem(outfit, ben.ID);
        Press(BottomBarButtonType.OutfitsTab);
        OpenTab(5);
        Assert.Equal(anna.ID, Screen.ItemFanUIManager.CurrentFanID);
        var row = Screen.ItemFanUIManager.Rows.GetInChildren<ItemFanUI>()!;
        m_studio.Photograph("outfit-on-another");
        // The first press just takes the outfit off ben. It needs a second one, after the row has
        // been refreshed, to put it on anna.
        row.EquipButton.Button.OnSubmit();
        Assert.Null(outfits.GetEquippedItem(ben.ID));
        m_studio.Game.Play(0.5);
        row.EquipButton.Button.OnSubmit();
        Assert.Equal(outfit, outfits.GetEquippedItem(anna.ID));
    }

    [Fact]
    public void OutfitsAppearOnceThePlayerKnowsOfThem()
    {
        var progress = WorldProgressionManager.Instance!.CurrentProgressionData;
        var all = App.DefinitionManager.GetItemFanDatabase().Definitions;
        var secret = all.Find(static outfit => outfit.EventOnly)!;
        progress.WorldProgression = 0;
        Press(BottomBarButtonType.OutfitsTab);
        OpenTab(5);
        // With no trophies, an outfit appears if it is not an event outfit and its level is 0.
        Assert.Equal(all.Where(static outfit => outfit is { EventOnly: false, UnlockProgressionLevel: 0 }), Shown());

        progress.WorldProgression = 1000;
        var piece = secret.ItemDefinitions[0]!;
        // Owning one piece is enough to reveal an event outfit. The screen stays open meanwhile,
        // so the list must renew itself.
        PlayerInventoryManager.Instance!.GainItem(piece.ID, 0, 1, piece);
        m_studio.Game.Play(0.1);
        // The sort moves the secret outfit to the front and is stable. Its own place on the screen
        // is thus left open, while the others must keep the order of the database.
        Assert.Equal([secret, .. all.Where(static outfit => !outfit.EventOnly)], Shown().OrderByDescending(outfit => outfit == secret));

        IEnumerable<ItemFanDefinition> Shown()
        {
            var rows = new List<ItemFanCraftUI>();
            Screen.ItemFanUIManager.Rows.GetAllInChildren(rows);
            // The rows are sorted by their place among their siblings, which is the order on the
            // screen.
            return rows.OrderBy(static row => row.Object.SiblingIndex).Select(static row => row.ItemDefinition);
        }
    }

    [Fact]
    public void APieceThatCanBeFoundByNowIsAmongTheMissing()
    {
        WorldProgressionManager.Instance!.CurrentProgressionData.WorldProgression = 0;
        Press(BottomBarButtonType.OutfitsTab);
        var hats = Screen.ItemUIManagers[0];
        var before = hats.ScrollGridObjectCount();
        // The screen is closed while the trophies change, so the longer list must come from
        // opening it again.
        Press(BottomBarButtonType.OutfitsTab);
        WorldProgressionManager.Instance.CurrentProgressionData.WorldProgression = 200;
        Press(BottomBarButtonType.OutfitsTab);
        Assert.True(hats.ScrollGridObjectCount() > before);
        // Position 1 is the end of the list, so the last card must be within view there. A length
        // left over from the shorter list would stop too early.
        hats.ScrollGrid.NormalisedScrollPosition = 1;
        m_studio.Game.Play(0.1);
        Assert.Equal(hats.ScrollGridObjectCount() - 1, hats.ScrollGrid.LastVisibleIndex);
    }

    [Fact]
    public void SurprisesCallWhileABowlCanBePaid()
    {
        var wallet = ProfileManager.Instance!.Wallet;
        wallet.SetCurrency(CurrencyType.Premium, 0, save: false, updateUI: true);
        Press(BottomBarButtonType.OutfitsTab);
        // A bowl costs 50 gems: 49 are too few and 50 are just enough. The last step back to 0
        // checks that badge and shine also go away again, all while the screen stays open.
        foreach (var (gems, badge) in ((double, UINotificationType)[])[
            (49, UINotificationType.None), (50, UINotificationType.Exlamation), (0, UINotificationType.None)])
        {
            wallet.SetCurrency(CurrencyType.Premium, gems, save: false, updateUI: true);
            Assert.Equal(badge, Screen.GachaTab.UINotificationHandler!.CurrentNotificationType);
            Assert.Equal(gems == 50, Screen.GachaTabShiny.Object.ActiveSelf);
        }
    }

    [Fact]
    public void AFullWardrobeOpensAtOnceAndScrollsWithoutAHitch()
    {
        foreach (var piece in App.DefinitionManager.GetItemDatabase().Definitions.FindAll(static piece => piece.Type == ItemType.Type1))
            Gain(piece.ID, piece.ID.Length % 4, 4);
        var watch = Stopwatch.StartNew();
        // Only a short stretch is played, so that the time measured is that of opening the screen
        // and not of playing on.
        Press(BottomBarButtonType.OutfitsTab, 0.06);
        var opening = watch.Elapsed.TotalSeconds;
        m_studio.Game.Play(1);
        // Cats that are still being drawn would disturb the count of allocations, so they have to
        // be finished first.
        m_studio.AwaitCats(Screen.GetPopupParent());
        // A screen at rest may not allocate anything from frame to frame.
        Assert.Equal(0, Allocation.Of(() => m_studio.Game.Play(1)));
        var view = Screen.ItemUIManagers[0].ScrollGrid.ScrollRect;
        // Once through, every card is known.
        ScrollThrough(view);
        watch.Restart();
        // The second pass must get by with the cards made in the first, without a single
        // allocation.
        Assert.Equal(0, Allocation.Of(() => ScrollThrough(view)));
        view.VerticalNormalisedPosition = 0.45f;
        m_studio.Photograph("wardrobe-scrolled");
        var unmasked = new List<SceneObject>();
        // Looks for parts inside the list that the soft mask can't cover, since they would stick
        // out over its edges. Comparing names makes a failure readable.
        SoftMask.FindChildrenWithoutMaskables(view.Content.Object, unmasked);
        Assert.Empty(unmasked.Select(static part => part.Name).Distinct());
        // Very generous, since tests run beside others: a tenth of this is usual.
        Assert.InRange(opening, 0, 1.5);
        Assert.InRange(watch.Elapsed.TotalSeconds / (5 * 61), 0, 0.1);
    }

    /// <summary>
    /// Single throws if a cat wears no piece or more than one, so this also checks that each has
    /// exactly one.
    /// </summary>
    private static string[] Dressed(params BaseGenerator[] cats) => [.. cats.Select(static cat => cat.EquippedItems.Single().ID)];

    private void ScrollThrough(ScrollView view)
    {
        for (var i = 0; i <= 60; i++)
        {
            // Goes from 0 to 1 and back in 61 steps: i = 0 gives 0, i = 30 gives 1 and i = 60
            // gives 0 again.
            view.VerticalNormalisedPosition = 1 - Math.Abs(30 - i) / 30f;
            m_studio.Game.Play(0.03);
        }
    }

    private void Press(BottomBarButtonType tab, double seconds = 0.5)
    {
        // Raises the event of the bottom bar instead of clicking, so the same call opens the
        // screen or, if it is open, closes it.
        App.UIEventManager.BottomBarButtonPressed(tab);
        m_studio.Game.Play(seconds);
    }

    private void OpenTab(int index)
    {
        var tabs = new List<UberTab>();
        Screen.CollectionTabHandler.Object.GetAllInChildren(tabs);
        // The index is the place in the tab bar: 0 for hats, 4 for crafting and 5 for outfits.
        tabs[index].OnTabPressed();
        m_studio.Game.Play(0.3);
    }

    private void Choose(string id)
    {
        var cards = new List<ItemSmallUI>();
        Screen.ItemCraftingUIManagers[0].Object.GetAllInChildren(cards);
        // Cards without an item are skipped. The piece must have a card in the first crafting
        // list, so the crafting tab has to be open and only hats can be chosen.
        Bench.OnItemUIPressed(cards.Find(card => card.Item?.PlayerItem.ID == id)!);
        m_studio.Game.Play(0.1);
    }

    private static IdleBaseGenerator Hire(int index)
    {
        var definition = App.DefinitionManager.GetIdleGeneratorDefinitions()[index];
        var cat = new IdleBaseGenerator();
        cat.Initialize(definition, new GeneratorSave { ID = definition.ID });
        // The cat has to be in the engine's list, since the screen finds the friends there. The
        // order of hiring is their order in the list.
        Engine.BaseIdleGenerators.Add(cat);
        return cat;
    }

    /// <summary>
    /// The star level comes before the count, so Gain("wizard_hat", 10, 1) gives one copy of level
    /// 10.
    /// </summary>
    private static PlayerItem Gain(string id, int starLevel, int count) =>
        Inventory.GainItem(id, starLevel, count, App.DefinitionManager.GetItemDatabase().GetDefinitionByID(id)!);
}
