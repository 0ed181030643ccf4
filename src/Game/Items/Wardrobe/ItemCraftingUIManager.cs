using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>All copies of one kind that can be sewn together. Those that can't join what lies on the table are darkened.</summary>
public sealed class ItemCraftingUIManager : ItemGrid<ItemCraftingUIManager.UniquePlayerItem>
{
    private CraftingUIManager? m_bench;

    /// <summary>Raised when a first pair can be sewn, or the last one can't any more.</summary>
    public event Action? OnItemMergableChanged;

    public ItemSmallUI ItemTemplate { get; set; } = null!;

    /// <summary>Stands in the list's place while there is nothing to list.</summary>
    public Engine.SceneObject? NoneText { get; set; }

    public override string ProviderID => "ItemCraftingUIManager";

    public bool HaveMergableItems { get; private set; }

    public void PopulateCollection(List<PlayerItem> items)
    {
        Copies.Clear();
        foreach (var item in items)
            Append(item, item.Count);
        SortCollection();
        ScrollGrid.SetProvider(this);
    }

    public void AddToCollection(PlayerItem item, int count)
    {
        Append(item, count);
        SortCollection();
    }

    /// <summary>Takes away copies; those on the table go last.</summary>
    public void RemoveItem(PlayerItem item, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var index = Copies.FindIndex(copy => ReferenceEquals(copy.PlayerItem, item) && !copy.Selected);
            if (index < 0)
                index = Copies.FindIndex(copy => ReferenceEquals(copy.PlayerItem, item));
            if (index >= 0)
                Copies.RemoveAt(index);
        }
        MarkDirty();
    }

    public void SortCollection()
    {
        Copies.Sort(Compare);
        MarkDirty();
    }

    /// <summary>Finds out whether anything can be sewn now, and has the tab say so.</summary>
    public void RefreshMergableState()
    {
        var had = HaveMergableItems;
        HaveMergableItems = Copies.Exists(copy => ItemIsMergable(copy.PlayerItem));
        Badges?.ToggleNotificationType(Interface.UINotificationType.Exlamation, HaveMergableItems);
        if (had != HaveMergableItems)
            OnItemMergableChanged?.Invoke();
    }

    public static bool ItemIsMergable(PlayerItem item)
    {
        var rule = App.DefinitionManager.GetMergeRequirementDatabase().GetDefinitionByLevel(item.StarLevel + 1);
        if (rule is null)
            return false;
        return rule.RequiresSameItem
            ? item.Count >= rule.ItemCount
            : rule.RequiresSameItemType
                && PlayerInventoryManager.Instance!.HaveEnoughStarLevelItemOfType(item.Type, item.StarLevel, rule.ItemCount);
    }

    public override int ScrollGridObjectCount() => Copies.Count;

    public override ScrollGridObject ScrollGridTemplate(int index) => ItemTemplate;

    public override void UpdateScrollGridObject(ScrollGridObject obj, int index, int rowIndex)
    {
        var (cell, copy) = ((ItemSmallUI)obj, Copies[index]);
        cell.Populate(copy, null, false);
        var (primary, rule) = m_bench?.GetActiveCraftingRule() ?? default;
        var isEligible = ReferenceEquals(copy, primary)
            || MergeRequirementUtils.CanMergeItem(rule, primary?.PlayerItem, copy.PlayerItem);
        cell.SetDarkened(!isEligible);
        cell.ShowCanMergeBadge(isEligible && ItemIsMergable(copy.PlayerItem));
        copy.SetUI(cell);
    }

    protected override void BeforeRefresh() => NoneText?.SetActive(Copies.Count == 0);

    protected override PlayerItem ItemOf(UniquePlayerItem copy) => copy.PlayerItem;

    protected override void OnStart()
    {
        m_bench = CraftingUIManager.Instance;
        if (m_bench is null)
            return;
        m_bench.OnCraftingRuleChanged += RefreshItemUI;
        RefreshItemUI();
    }

    private void Append(PlayerItem item, int count)
    {
        for (var i = 0; i < count; i++)
            Copies.Add(new UniquePlayerItem(item));
    }

    /// <summary>One copy, and whether it lies on the table.</summary>
    public sealed class UniquePlayerItem(PlayerItem playerItem)
    {
        private ItemSmallUI? m_ui;

        public PlayerItem PlayerItem { get; } = playerItem;

        public bool Selected { get; private set; }

        public void SetSelected(bool selected)
        {
            Selected = selected;
            if (m_ui != null && ReferenceEquals(m_ui.Item, this))
                m_ui.SetSelected(selected);
        }

        /// <summary>Says on which card the copy is shown.</summary>
        public void SetUI(ItemSmallUI ui)
        {
            m_ui = ui;
            ui.SetSelected(Selected);
        }
    }
}
