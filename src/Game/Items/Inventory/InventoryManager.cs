/*
 * Stores the entries twice, in one flat list and in a list for each id, and GainItem and
 * ConsumeItem change both together. Each entry also remembers its index in the flat list, so that
 * Owns and the removal need no search there. Derived classes supply CreateItemByID and gain their
 * saved entries when they wake.
 */
using CrumbClub.Core;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>What the player owns, one entry for each id and star level.</summary>
public abstract class InventoryManager<T, TItem, TDefinition> : SingletonInstance<T>
    where T : InventoryManager<T, TItem, TDefinition>
    where TItem : AItem
{
    private readonly List<TItem> m_items = [];
    private readonly Dictionary<string, List<TItem>> m_itemIDSet = [];
    /// <summary>
    /// A negative value means that the product must be worked out again; gaining and consuming set
    /// it back to -1.
    /// </summary>
    private double m_collectionMultiplierCache = -1;

    public IReadOnlyList<TItem> OwnedItems => m_items;

    public bool OwnsItemID(string id) => GetAllStarLevelItemsOfID(id) is not null;

    /// <summary>
    /// An id keeps its empty list after its last entry is gone, so an empty list has to count as
    /// not owned.
    /// </summary>
    public IReadOnlyList<TItem>? GetAllStarLevelItemsOfID(string id) =>
        m_itemIDSet.TryGetValue(id, out var entries) && entries.Count > 0 ? entries : null;

    /// <summary>The entry, or none. Star level -1 takes any.</summary>
    public TItem? GetOwnedItem(string id, int starLevel)
    {
        foreach (var item in GetAllStarLevelItemsOfID(id) ?? [])
        {
            // With -1 the entry that happens to stand first wins, not the one with the most stars.
            if (starLevel == -1 || item.StarLevel == starLevel)
                return item;
        }
        return null;
    }

    public TItem GainItem(string id, int starLevel, int count, TDefinition definition)
    {
        if (!m_itemIDSet.TryGetValue(id, out var entries))
            m_itemIDSet.Add(id, entries = []);
        m_collectionMultiplierCache = -1;
        if (entries.Find(entry => entry.StarLevel == starLevel) is { } owned)
        {
            owned.AddCount(count);
            return owned;
        }

        var item = CreateItemByID(definition, starLevel, count);
        entries.Add(item);
        // Must be read before the entry is added, while the count still equals the index it will
        // get.
        item.InventoryIndex = m_items.Count;
        m_items.Add(item);
        // Needed for a new entry only, as AddCount raises the event itself.
        App.GameEventManager.ItemCountIncremented(item, count);
        return item;
    }

    public void ConsumeItem(TItem item, int count)
    {
        // A used-up entry keeps its old index, so Owns compares the reference too and turns it
        // away.
        if (!Owns(item))
        {
            Log.Error(LogID.GAME_CORE, "Cannot consume item not in the inventory!");
            return;
        }

        item.RemoveCount(count);
        m_collectionMultiplierCache = -1;
        if (item.Count > 0)
            return;
        m_itemIDSet[item.ID].FastErase(item);
        // The last entry fills the gap.
        m_items[^1].InventoryIndex = item.InventoryIndex;
        // With A, B, C, D and B used up, D has just been given index 1 and now moves there,
        // leaving A, D, C. If the entry is itself the last, its index stays the same.
        m_items.FastEraseAt(item.InventoryIndex);
    }

    public double GetCollectionBonusMultiplierFromOwnedItem()
    {
        if (m_collectionMultiplierCache >= 0)
            return m_collectionMultiplierCache;
        m_collectionMultiplierCache = 1;
        foreach (var item in m_items)
            m_collectionMultiplierCache *= item.GetCollectionBonus();
        return m_collectionMultiplierCache;
    }

    /// <summary>Whether the entry is still there.</summary>
    public bool Owns(TItem item) =>
        item.InventoryIndex < m_items.Count && ReferenceEquals(m_items[item.InventoryIndex], item);

    protected abstract TItem CreateItemByID(TDefinition definition, int starLevel, int count);
}
