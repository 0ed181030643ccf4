/*
 * Runs the wardrobe while its tab is open: it keeps the list of cats, the one on stage, and the
 * lists of clothes and of pieces to sew. RefreshScreen fills the lists, gathers the cats and marks
 * everything as changed; after that, events from the game and the buttons change data or set
 * flags. OnUpdate turns the flags into drawing. The lists learn through SelectCat which cat they
 * dress, so the active index shouldn't be set in any other way.
 */
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Social;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>
/// The wardrobe: a cat on its stage, all clothes below, and the pages where pieces are sewn together. Events only note what
/// has changed; it is drawn once a frame.
/// </summary>
public sealed partial class ItemCollectionScreen() : TabPopup(c_tab)
{
    private const BottomBarButtonType c_tab = BottomBarButtonType.OutfitsTab;

    /// <summary>
    /// Index 0 is the player's own cat, and the idle ones follow. ShowCats relies on this to tell
    /// them apart.
    /// </summary>
    private readonly List<BaseGenerator> m_allGenerators = [];
    private bool m_collectionHasBeenSetup;
    private int m_activeGeneratorIndex;
    /// <summary>
    /// The four flags start out set, so the first update after opening draws everything.
    /// </summary>
    private bool m_generatorsVisualDirty = true;
    private bool m_notificationBadgingDirty = true;
    private bool m_mergableBadgingDirty = true;
    private bool m_autoEquipDirty = true;

    /// <summary>One list for each kind, in their order.</summary>
    public List<ItemUIManager> ItemUIManagers { get; } = [];

    public List<ItemCraftingUIManager> ItemCraftingUIManagers { get; } = [];

    public ItemFanUIManager ItemFanUIManager { get; set; } = null!;

    public UberTabHandler CollectionTabHandler { get; set; } = null!;

    public UINotificationHandler CraftingTabNotification { get; set; } = null!;

    public UberButton AutoEquipFans { get; set; } = null!;

    public UberButton CameraButton { get; set; } = null!;

    /// <summary>Leads to the surprise bowls.</summary>
    public UberTab GachaTab { get; set; } = null!;

    /// <summary>Runs over that tab while a bowl can be paid for.</summary>
    public Sheen GachaTabShiny { get; set; } = null!;

    public SceneObject PresetTabGroup { get; set; } = null!;

    public UberButton CollectionBonusButton { get; set; } = null!;

    public GameText CollectionBonusText { get; set; } = null!;

    public ItemCollectionBonusPopup CollectionBonusPopup { get; set; } = null!;

    /// <summary>What stands above the page of each tab.</summary>
    public List<SceneObject> UpperParts { get; } = [];

    internal CatStage CatStage { get; set; } = null!;

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    private static ClickerEngine Engine => ClickerEngine.Instance!;

    private BaseGenerator ActiveGenerator => m_allGenerators[m_activeGeneratorIndex];

    /// <summary>Fills the lists, once; from then on they follow what the player gets and gives away.</summary>
    public void SetUpCollections()
    {
        // RefreshScreen comes here each time, but the lists are filled once. Until then the
        // handlers for item counts ignore changes, because filling reads the whole inventory
        // anyway and would otherwise count them twice.
        if (m_collectionHasBeenSetup)
            return;
        m_collectionHasBeenSetup = true;
        foreach (var list in ItemUIManagers)
            list.PopulateCollection();
        foreach (var list in ItemCraftingUIManagers)
        {
            // The list is borrowed for one round of the loop. PopulateCollection makes its own
            // entry for each copy and doesn't keep the list, so it can be given back at the end of
            // the scope.
            using var scope = new ListPoolScope<PlayerItem>();
            PlayerInventoryManager.Instance!.GetOwnedItemsByType(list.ItemType, scope.List);
            list.PopulateCollection(scope.List);
        }
    }

    /// <summary>
    /// Compares objects and not indices, because several tabs share one stage. Going from hats to
    /// glasses thus leaves the stage on, instead of switching it off and on again.
    /// </summary>
    public void ShowUpperPart(int tab)
    {
        foreach (var part in UpperParts)
        {
            if (part != UpperParts[tab])
                part.SetActive(false);
        }
        UpperParts[tab].SetActive(true);
        // Buttons forget their state while they are hidden.
        m_generatorsVisualDirty = m_autoEquipDirty = m_notificationBadgingDirty = true;
    }

    /// <summary>Gathers all cats and begins with the player's own.</summary>
    public void SetupCat()
    {
        // Clears first, since this runs on each refresh and would otherwise add every cat again.
        m_allGenerators.Clear();
        m_allGenerators.Add(Engine.BaseClickerGenerator);
        m_allGenerators.AddRange(Engine.BaseIdleGenerators);
        SelectCat(0);
    }

    public void PrevCat() => Step(-1);

    public void NextCat() => Step(1);

    /// <summary>
    /// Passes on all cats, not just the one on stage.
    /// </summary>
    public void OnAutoEquipFans()
    {
        PlayerInventoryManager.Instance!.Dress(m_allGenerators);
        CatStage.Celebrate();
    }

    /// <summary>
    /// Updates the bonus at once, while badges and the dress button wait for the next update.
    /// </summary>
    public void OnItemPurchased(PlayerItem item)
    {
        m_notificationBadgingDirty = m_autoEquipDirty = true;
        PopulateCollectionBonus();
    }

    /// <summary>
    /// Items that aren't clothes are skipped, and a type without a list is passed over. Both the
    /// list for wearing and the one for sewing have to be told, since each keeps its own entries.
    /// </summary>
    public void OnItemCountIncremented(AItem item, int count)
    {
        if (item is not PlayerItem piece || !m_collectionHasBeenSetup)
            return;
        ItemUIManagers.Find(list => list.ItemType == piece.Type)?.AddToCollection(piece, count);
        ItemCraftingUIManagers.Find(list => list.ItemType == piece.Type)?.AddToCollection(piece, count);
        m_mergableBadgingDirty = m_autoEquipDirty = m_notificationBadgingDirty = true;
    }

    public void OnItemCountDecremented(AItem item, int count)
    {
        if (item is not PlayerItem piece || !m_collectionHasBeenSetup)
            return;
        ItemUIManagers.Find(list => list.ItemType == piece.Type)?.RemoveFromCollection(piece, count);
        ItemCraftingUIManagers.Find(list => list.ItemType == piece.Type)?.RemoveItem(piece, count);
        // Has to follow RemoveItem, which takes copies that aren't on the table first. With three
        // copies, one of them on the table, losing two leaves the table as it was; losing all
        // three takes that one as well.
        CraftingUIManager.Instance?.DropMissing(piece);
        m_mergableBadgingDirty = m_autoEquipDirty = m_notificationBadgingDirty = true;
    }

    /// <summary>
    /// Each subscription needs its counterpart in RemoveEvents, or a handler would go on running
    /// after removal, or run twice after the next call.
    /// </summary>
    protected override void AddEvents()
    {
        App.GameEventManager.OnItemEquipped += OnItemEquipped;
        App.GameEventManager.OnItemUnEquipped += OnItemUnEquipped;
        CatStage.PreviousButton.OnButtonPressed += PrevCat;
        CatStage.NextButton.OnButtonPressed += NextCat;
        AutoEquipFans.OnButtonPressed += OnAutoEquipFans;
        CameraButton.OnButtonPressed += OnPhotoShootPressed;
        CatStage.NameButton.OnButtonPressed += PlayerInfoScreen.OpenPlayerNamePopup;
        CollectionBonusButton.OnButtonPressed += CollectionBonusPopup.OpenScreen;
        App.GameEventManager.OnItemSold += OnItemSold;
        App.GameEventManager.OnCatStyleChanged += OnCatStyleChanged;
        App.GameEventManager.OnAliasChanged += OnAliasChanged;
        App.GameEventManager.OnIdleGeneratorPurchased += OnIdleGeneratorPurchased;
        App.GameEventManager.OnModeChangeStarted += OnModeChangeStarted;
        App.GameEventManager.OnMissionCompleted += OnMissionCompleted;
        Wallet.OnCurrencyUpdated += OnCurrencyUpdated;
        // A new language changes the same things as a new name, namely the text on the stage and
        // the cards, so it shares that handler.
        Localisation.LocalisationManager.OnLanguageChangedEvent += OnAliasChanged;
    }

    /// <summary>
    /// Mirrors AddEvents line by line. The senders are read from their properties again, so they
    /// have to be the same objects as when the handlers were added.
    /// </summary>
    protected override void RemoveEvents()
    {
        App.GameEventManager.OnItemEquipped -= OnItemEquipped;
        App.GameEventManager.OnItemUnEquipped -= OnItemUnEquipped;
        CatStage.PreviousButton.OnButtonPressed -= PrevCat;
        CatStage.NextButton.OnButtonPressed -= NextCat;
        AutoEquipFans.OnButtonPressed -= OnAutoEquipFans;
        CameraButton.OnButtonPressed -= OnPhotoShootPressed;
        CatStage.NameButton.OnButtonPressed -= PlayerInfoScreen.OpenPlayerNamePopup;
        CollectionBonusButton.OnButtonPressed -= CollectionBonusPopup.OpenScreen;
        App.GameEventManager.OnItemSold -= OnItemSold;
        App.GameEventManager.OnCatStyleChanged -= OnCatStyleChanged;
        App.GameEventManager.OnAliasChanged -= OnAliasChanged;
        App.GameEventManager.OnIdleGeneratorPurchased -= OnIdleGeneratorPurchased;
        App.GameEventManager.OnModeChangeStarted -= OnModeChangeStarted;
        App.GameEventManager.OnMissionCompleted -= OnMissionCompleted;
        Wallet.OnCurrencyUpdated -= OnCurrencyUpdated;
        Localisation.LocalisationManager.OnLanguageChangedEvent -= OnAliasChanged;
    }

    protected override void RefreshScreen()
    {
        SetUpCollections();
        PopulateCollectionBonus();
        SetupCat();
        // Needs both: a store tab in the scene table and the feature unlocked. With just one of
        // them the lists are told that there is no store.
        var hasStore = SceneTable.Tabs.Contains(BottomBarButtonType.StoreTab)
            && FeatureUnlockManager.IsFeatureUnlocked(FeatureID.BottomStore);
        foreach (var list in ItemUIManagers)
            list.SetStoreUnlocked(hasStore);
        // Hides the camera where no photo scene is found, as its button would have nothing to
        // load.
        CameraButton.Object.SetActive(SceneStateManager.Instance?.GetScene(SceneName.PhotoShoot) is not null);
        // The flag for the cats is missing here because SetupCat has already set it through
        // SelectCat.
        m_autoEquipDirty = m_notificationBadgingDirty = m_mergableBadgingDirty = true;
    }

    protected override void OnScreenOpened()
    {
        SceneStateManager.Instance!.ToggleBottomMenu(true, c_tab);
        TabSheet.SlideUp(GetPopupParent(), Easing.OutCubic);
    }

    protected override void OnScreenClosed()
    {
        SceneStateManager.Instance!.LeaveBottomMenu(c_tab);
        base.OnScreenClosed();
    }

    /// <summary>
    /// While the screen is closed the flags stay set, so nothing is lost and the work is done on
    /// the first update after opening. Ten changes within a frame cost one redraw.
    /// </summary>
    protected override void OnUpdate()
    {
        if (!IsOpen())
            return;
        if (m_generatorsVisualDirty)
            ShowCats();
        if (m_mergableBadgingDirty)
        {
            // Has to run before the badge is set, since HaveMergableItems is worked out in
            // RefreshMergableState and would still hold the former answer.
            foreach (var list in ItemCraftingUIManagers)
                list.RefreshMergableState();
            CraftingTabNotification.ToggleNotificationType(
                UINotificationType.Exlamation, ItemCraftingUIManagers.Exists(static list => list.HaveMergableItems));
        }
        if (m_autoEquipDirty)
            AutoEquipFans.SetButtonState(SomebodyLacksAPiece() ? ButtonState.CTA : ButtonState.Standard);
        if (m_notificationBadgingDirty)
            UpdateAllUINotifications();
        m_generatorsVisualDirty = m_mergableBadgingDirty = m_autoEquipDirty = m_notificationBadgingDirty = false;
    }

    /// <summary>
    /// Just the player's own cat can be renamed or use presets, so for others the pencil, the name
    /// button and the preset tabs are turned off.
    /// </summary>
    private void ShowCats()
    {
        CatStage.Show(m_allGenerators, m_activeGeneratorIndex, static (cat, generator) => cat.ShowDressed(generator));
        var isOwn = m_activeGeneratorIndex == 0;
        var colours = isOwn ? RoomColours.Player : RoomColours.Friend;
        CatStage.Room.Paint(colours);
        CatStage.NameText.Colour = colours.Name;
        var name = ItemTexts.NameOf(ActiveGenerator);
        CatStage.NameText.Text = isOwn ? RichTextIconFormatter.FormatPencilIcon(name) : name;
        CatStage.NameButton.SetButtonState(isOwn ? ButtonState.Standard : ButtonState.Disabled);
        PresetTabGroup.SetActive(isOwn && FeatureUnlockManager.IsFeatureUnlocked(FeatureID.ItemPresets));
    }

    /// <summary>The bonus is shown only in the main game, and only if there is one.</summary>
    private void PopulateCollectionBonus()
    {
        // A factor of 1 changes nothing, so the button appears from anything above it. The text is
        // written even while the button is hidden.
        CollectionBonusButton.Object.SetActive(
            ModeManager.Current == ModeType.MainMode && PlayerInventoryManager.GetCollectionBonusMultiplier() > 1);
        ItemCollectionBonusPopup.ShowTotal(CollectionBonusText);
    }

    private void Step(int way)
    {
        // Adding the count keeps the sum from going below zero, where % would give a negative
        // index. With three cats, one step back from 0 gives (0 + 3 - 1) % 3 = 2, and one step on
        // from 2 gives 6 % 3 = 0.
        SelectCat((m_activeGeneratorIndex + m_allGenerators.Count + way) % m_allGenerators.Count);
        CatStage.Turn(way > 0);
        ShowCats();
    }

    private void SelectCat(int index)
    {
        // Set first, because ActiveGenerator reads it in the loop below. The index has to lie
        // within the list of cats.
        m_activeGeneratorIndex = index;
        foreach (var list in ItemUIManagers)
            list.SetActiveGenerator(ActiveGenerator);
        m_generatorsVisualDirty = true;
    }

    /// <summary>
    /// Needs the same redraw as taking a piece off. The cat on stage celebrates if it wears the
    /// piece now; dressing a cat out of sight doesn't set it off by itself.
    /// </summary>
    private void OnItemEquipped(PlayerItem item, int slot)
    {
        OnItemUnEquipped(item, slot);
        if (ActiveGenerator.IsEquipped(item))
            CatStage.Celebrate();
    }

    /// <summary>
    /// Just the cards of this kind can have changed, so the other lists are left alone.
    /// </summary>
    private void OnItemUnEquipped(PlayerItem item, int slot)
    {
        ItemUIManagers.Find(list => list.ItemType == item.Type)?.RefreshItemUI();
        m_autoEquipDirty = m_generatorsVisualDirty = m_notificationBadgingDirty = true;
    }

    private void OnItemSold(PlayerItem item) => PopulateCollectionBonus();

    private void OnCatStyleChanged(CatStyle style) => m_generatorsVisualDirty = true;

    private void OnIdleGeneratorPurchased(IdleBaseGenerator cat)
    {
        // Goes to the end, so the active index still points to the same cat. The badges on the
        // tabs needn't follow, as they look at the player's own cat.
        m_allGenerators.Add(cat);
        m_generatorsVisualDirty = m_autoEquipDirty = true;
    }

    /// <summary>Closes the wardrobe, since another mode has other cats.</summary>
    private void OnModeChangeStarted(ModeType mode, ModeType previous, LimitedTimeEvent? lte) => BackButtonPressed();

    private void OnMissionCompleted(Mission mission) => UpdateCameraNotification();

    /// <summary>
    /// Looks again at whether a draw can be paid for when the premium currency changes; changes of
    /// other currencies are ignored.
    /// </summary>
    private void OnCurrencyUpdated(CurrencyType type, double before, double now)
    {
        if (type == CurrencyType.Premium)
            UpdateGachaTabNotification();
    }

    private void OnAliasChanged()
    {
        m_generatorsVisualDirty = true;
        foreach (var list in ItemUIManagers)
            list.RefreshItemUI();
    }

    private void OnPhotoShootPressed() => SceneStateManager.Instance!.Load(SceneName.PhotoShoot);
}
