using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

// The badge of the wardrobe's tab.
public sealed partial class BottomBarNotificationManager
{
    private readonly bool[] m_haveEquippableItems = new bool[(int)ItemType.Count];
    private bool m_haveEquippableItemsDirty = true;

    /// <summary>Copies bought since the wardrobe was last closed, and not worn yet.</summary>
    public HashSet<(PlayerItem Item, int Slot)> NewItemsToNotify { get; } = [];

    /// <summary>For each kind of outfit piece, whether the player has a copy that nobody wears.</summary>
    public static IReadOnlyList<bool> HaveEquippableItemsByType => Instance?.FindEquippableItems() ?? [];

    private void RefreshOutfitNotifications()
    {
        m_outfitNotificationDirty = false;
        if (OutfitsNotification is not { } badges || ClickerEngine.Instance is not { } engine)
            return;
        var canDressBetter = false;
        var equippable = FindEquippableItems();
        for (var type = ItemType.Type1; type < ItemType.Count; type++)
            canDressBetter |= equippable[(int)type] && !engine.BaseClickerGenerator.IsEquipped(type);
        // The badge of a locked tab is of another type and stays.
        badges.ToggleNotificationType(UINotificationType.Exlamation, canDressBetter && NewItemsToNotify.Count == 0);
        badges.ToggleNotificationType(UINotificationType.New, NewItemsToNotify.Count > 0);
    }

    private bool[] FindEquippableItems()
    {
        if (!m_haveEquippableItemsDirty)
            return m_haveEquippableItems;
        m_haveEquippableItemsDirty = false;
        Array.Clear(m_haveEquippableItems);
        foreach (var item in PlayerInventoryManager.Instance?.OwnedItems ?? [])
            m_haveEquippableItems[(int)item.Type] |= item.EquippedCount < item.Count;
        return m_haveEquippableItems;
    }

    private void OnItemPurchased(PlayerItem item, int slot)
    {
        NewItemsToNotify.Add((item, slot));
        MarkOutfitsChanged();
    }

    private void OnItemEquipped(PlayerItem item, int slot)
    {
        NewItemsToNotify.Remove((item, slot));
        MarkOutfitsChanged();
    }

    private void OnItemUnEquipped(PlayerItem item, int slot) => MarkOutfitsChanged();

    /// <summary>Copies are removed from the last slot on, so drop the badges of the removed ones.</summary>
    private void OnItemCountDecremented(AItem item, int count)
    {
        NewItemsToNotify.RemoveWhere(news => ReferenceEquals(news.Item, item) && news.Slot >= item.Count);
        MarkOutfitsChanged();
    }

    private void OnItemCountIncremented(AItem item, int count) => MarkOutfitsChanged();

    private void MarkOutfitsChanged() => m_outfitNotificationDirty = m_haveEquippableItemsDirty = true;
}
