using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>
/// Holds the wardrobe and its popups ready for as long as the game runs, keeps its lists in step with what the player owns,
/// and opens it when its tab is pressed.
/// </summary>
public sealed class ItemCollectionBaseScreen : ScreenBase
{
    private const BottomBarButtonType c_tab = BottomBarButtonType.OutfitsTab;

    /// <summary>As many as are seen at once.</summary>
    private const int c_cardsMadeInAdvance = 9;

    public static ItemCollectionBaseScreen? Instance => ScreenInstance<ItemCollectionBaseScreen>.Current;

    public ItemCollectionScreen ItemCollectionScreen { get; set; } = null!;

    public ItemMergingCelebrationPopup ItemMergingCelebrationPopup { get; set; } = null!;

    public ItemPopup ItemPopup { get; set; } = null!;

    public void OpenPanel() => ItemCollectionScreen.OpenScreen();

    public void ClosePanel() => ItemCollectionScreen.CloseScreen();

    public override void Initialize()
    {
        base.Initialize();
        MakeRowsInAdvance(ItemCollectionScreen.ItemUIManagers[0].ItemTemplate, c_cardsMadeInAdvance);
    }

    protected override void OnWake() => ScreenInstance<ItemCollectionBaseScreen>.Set(this);

    protected override void AddEvents()
    {
        App.UIEventManager.OnBottomBarButtonPressed += OnBottomBarButtonPressed;
        App.GameEventManager.OnItemPurchased += OnItemPurchased;
        App.GameEventManager.OnItemMerged += OnItemMerged;
        App.GameEventManager.OnItemCountIncremented += OnItemCountIncremented;
        App.GameEventManager.OnItemCountDecremented += OnItemCountDecremented;
    }

    protected override void RemoveEvents()
    {
        App.UIEventManager.OnBottomBarButtonPressed -= OnBottomBarButtonPressed;
        App.GameEventManager.OnItemPurchased -= OnItemPurchased;
        App.GameEventManager.OnItemMerged -= OnItemMerged;
        App.GameEventManager.OnItemCountIncremented -= OnItemCountIncremented;
        App.GameEventManager.OnItemCountDecremented -= OnItemCountDecremented;
    }

    protected override void RefreshScreen()
    {
        ItemPopup.GetPopupParent().SetActive(false);
        ItemCollectionScreen.GetPopupParent().SetActive(false);
        ItemCollectionScreen.SetUpCollections();
    }

    private void OnBottomBarButtonPressed(BottomBarButtonType type)
    {
        if (type == c_tab && !ItemCollectionScreen.IsOpen())
            OpenPanel();
        else
            ClosePanel();
    }

    private void OnItemPurchased(PlayerItem item, int slot) => ItemCollectionScreen.OnItemPurchased(item);

    private void OnItemCountIncremented(AItem item, int count) => ItemCollectionScreen.OnItemCountIncremented(item, count);

    private void OnItemCountDecremented(AItem item, int count) => ItemCollectionScreen.OnItemCountDecremented(item, count);

    private void OnItemMerged(AItem primaryItem, AItem[] mergeItems, AItem newItem)
    {
        if (CraftingUIManager.Instance is { } bench)
        {
            bench.ClearAllSlots();
            bench.RefreshUI();
        }
        ItemMergingCelebrationPopup.Open(
            ClickerEngine.Instance!.BaseClickerGenerator, (PlayerItem)newItem, [primaryItem, .. mergeItems]);
    }
}
