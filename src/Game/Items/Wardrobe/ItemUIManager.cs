/*
 * Feeds one item type's cards to a scrolling grid. The index space has three stretches in fixed
 * order: owned copies, locked definitions and, if the shop is unlocked, one card leading there.
 * PopulateCollection fills both lists and must run before the grid can ask for cards; later gains
 * and losses change the lists and mark the grid dirty. The locked list is rebuilt lazily, by
 * setting a flag that BeforeRefresh acts on.
 */
using CrumbClub.Core;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>All hats, glasses, tops or spoons: every copy the player owns, then what is still to be found.</summary>
public sealed class ItemUIManager : ItemGrid<ItemUIManager.UniquePlayerItem>
{
    /// <summary>
    /// Holds definitions in the inventory's order; its positions follow directly after those of the
    /// copies.
    /// </summary>
    private readonly List<ItemDefinition> m_lockedItems = [];
    private BaseGenerator? m_activeGenerator;
    private bool m_storeUnlocked;
    private bool m_refreshLockedItemList;

    public ItemUI ItemTemplate { get; set; } = null!;

    public ItemUILocked LockedTemplate { get; set; } = null!;

    public ItemUICarrot CarrotTemplate { get; set; } = null!;

    public override string ProviderID => $"ItemUIManager{ItemType}";

    private static PlayerInventoryManager Inventory => PlayerInventoryManager.Instance!;

    public void PopulateCollection()
    {
        using var scope = new ListPoolScope<PlayerItem>();
        Inventory.GetOwnedItemsByType(ItemType, scope.List);
        Copies.Clear();
        foreach (var item in scope.List)
            Append(item, 0);
        // Sorting marks the grid dirty as well, but the provider is set only after both lists are
        // complete.
        SortCollection();
        ListLockedItems();
        ScrollGrid.SetProvider(this);
    }

    /// <summary>Chooses the cat that the cards dress.</summary>
    public void SetActiveGenerator(BaseGenerator generator)
    {
        m_activeGenerator = generator;
        RefreshItemUI();
    }

    /// <summary>Takes in the copies that an entry has just gained.</summary>
    public void AddToCollection(PlayerItem item, int count)
    {
        // The entry's count already includes the gain, so only the new slots are appended. With a
        // count of 5 after gaining 2, appending starts at 3 and adds slots 3 and 4.
        Append(item, item.Count - count);
        SortCollection();
        // FindIndex gives -1 if the piece was not listed as locked, and the pattern then skips the
        // removal.
        if (m_lockedItems.FindIndex(locked => locked.ID == item.ID) is >= 0 and var index)
            m_lockedItems.RemoveAt(index);
    }

    /// <summary>Drops copies from an entry's last one on, as the inventory does.</summary>
    public void RemoveFromCollection(PlayerItem item, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // Searches from the end, so with slots 0, 1 and 2 in order, a count of 2 drops slot 2
            // and then slot 1. If no copy is left, the pass does nothing.
            if (Copies.FindLastIndex(copy => ReferenceEquals(copy.PlayerItem, item)) is >= 0 and var index)
                Copies.RemoveAt(index);
        }
        // The player may have lost the last copy, which can make the piece belong among the locked
        // ones again.
        m_refreshLockedItemList = true;
        MarkDirty();
    }

    public void SortCollection()
    {
        // List.Sort does not keep equal elements in order, so the slot number breaks ties and
        // copies of one entry stay in a steady order.
        Copies.Sort((a, b) => Compare(a, b) is var order && order != 0 ? order : a.SlotIndex.CompareTo(b.SlotIndex));
        MarkDirty();
    }

    /// <summary>Shows or hides the last card, which leads to the shop.</summary>
    public void SetStoreUnlocked(bool unlocked)
    {
        if (m_storeUnlocked == unlocked)
            return;
        m_storeUnlocked = unlocked;
        MarkDirty();
    }

    public void UpdateNotification(bool haveEquippableItem)
    {
        if (Badges is not { } badges)
            return;
        // News comes before the hint that something could be worn, as the tab shows one of the
        // two.
        if (HasNews())
            badges.ShowNotificationType(UINotificationType.New, ignoreFeatureLock: false);
        else if (haveEquippableItem)
            badges.ShowNotificationType(UINotificationType.Exlamation, ignoreFeatureLock: false);
        else
            badges.HideNotification();
    }

    public override int ScrollGridObjectCount() => Copies.Count + m_lockedItems.Count + (m_storeUnlocked ? 1 : 0);

    public override ScrollGridObject ScrollGridTemplate(int index)
    {
        // With 5 copies and 3 locked pieces, indexes 0 to 4 are copies, 5 to 7 are locked and 8
        // leads to the shop. This must agree with ScrollGridObjectCount and
        // UpdateScrollGridObject.
        if (index < Copies.Count)
            return ItemTemplate;
        return index < Copies.Count + m_lockedItems.Count ? LockedTemplate : CarrotTemplate;
    }

    public override void UpdateScrollGridObject(ScrollGridObject obj, int index, int rowIndex)
    {
        // The copies are subtracted to reach the locked list: after 5 copies, index 6 is locked
        // piece 1. The shop card needs no data.
        if (obj is ItemUI owned)
            owned.Populate(Copies[index], m_activeGenerator);
        else if (obj is ItemUILocked locked)
            locked.Populate(m_lockedItems[index - Copies.Count]);
    }

    protected override PlayerItem ItemOf(UniquePlayerItem copy) => copy.PlayerItem;

    protected override void BeforeRefresh()
    {
        if (!m_refreshLockedItemList)
            return;
        m_refreshLockedItemList = false;
        var before = m_lockedItems.Count;
        ListLockedItems();
        if (m_lockedItems.Count != before)
            MarkDirty();
    }

    /// <summary>Trophies won since the list was last shown may have unlocked pieces.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        m_refreshLockedItemList = true;
    }

    private void Append(PlayerItem item, int firstSlot)
    {
        for (var slot = firstSlot; slot < item.Count; slot++)
            Copies.Add(new UniquePlayerItem(item, slot));
    }

    private void ListLockedItems()
    {
        m_lockedItems.Clear();
        // Without a progression manager, the progress counts as 0.
        Inventory.GetUnownedUnlockedItemDefinitions(
            ItemType, false, WorldProgressionManager.Instance?.GetMainModeWorldProgression() ?? 0, m_lockedItems);
    }

    private bool HasNews()
    {
        foreach (var (item, _) in BottomBarNotificationManager.Instance?.NewItemsToNotify ?? [])
        {
            if (item.Type == ItemType)
                return true;
        }
        return false;
    }

    /// <summary>One copy of a piece.</summary>
    /// <param name="SlotIndex">Which copy of its entry it is.</param>
    public sealed record UniquePlayerItem(PlayerItem PlayerItem, int SlotIndex)
    {
        /// <summary>
        /// The list of wearers may be shorter than the entry's count; a slot past its end counts as
        /// unworn.
        /// </summary>
        public BaseGenerator? Wearer =>
            SlotIndex < PlayerItem.EquippedBySlots.Count ? PlayerItem.EquippedBySlots[SlotIndex] : null;
    }
}
