using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>What the cat wears: one piece for each slot, each with the buff it gives.</summary>
public abstract partial class BaseGenerator
{
    private const int c_slotCount = (int)ItemType.Count;

    private readonly PlayerItem?[] m_equippedItems = new PlayerItem?[c_slotCount];
    private readonly ItemSkill?[] m_activeItemSkills = new ItemSkill?[c_slotCount];
    private readonly List<PlayerItem> m_equippedItemList = [];
    private bool m_equippedItemListDirty = true;

    public event Action<PlayerItem>? OnItemEquipped;

    public event Action<PlayerItem>? OnItemUnequipped;

    public IReadOnlyList<PlayerItem> EquippedItems
    {
        get
        {
            if (!m_equippedItemListDirty)
                return m_equippedItemList;
            m_equippedItemListDirty = false;
            m_equippedItemList.Clear();
            foreach (var item in m_equippedItems)
            {
                if (item is not null)
                    m_equippedItemList.Add(item);
            }
            return m_equippedItemList;
        }
    }

    public bool IsEquipped(PlayerItem item) => ReferenceEquals(m_equippedItems[(int)item.Type], item);

    public bool IsEquipped(ItemType itemType) => m_equippedItems[(int)itemType] is not null;

    /// <summary>Puts a copy on; a negative slot index takes the first copy that nobody wears.</summary>
    public void EquipItem(PlayerItem item, int itemSlotIndex)
    {
        Log.Info(LogID.GAME_CORE, "Equipping Item: {0}, StarLevel: {1}", item.ID, item.StarLevel);
        if (item.Count == item.EquippedCount)
        {
            Log.Error(LogID.GAME_CORE, "Cannot equip item {0}! No free one avaliable!", item.ID);
            return;
        }

        var slot = (int)item.Type;
        if (m_equippedItems[slot] is not null)
            TakeOff(slot);
        PutOn(slot, item, itemSlotIndex, OnItemEquipComplete);
    }

    public void UnequipItem(PlayerItem item, bool logErrorIfNotEquipped)
    {
        if (!IsEquipped(item))
        {
            if (logErrorIfNotEquipped)
                Log.Error(LogID.GAME_CORE, "Trying to unequip item {0}, but it is not equipped!", item.ID);
            return;
        }

        Log.Info(LogID.GAME_CORE, "Unequipping Item: {0}, StarLevel: {1}", item.ID, item.StarLevel);
        TakeOff((int)item.Type, OnItemUnequipComplete);
    }

    public void UnequipAll()
    {
        for (var slot = 0; slot < c_slotCount; slot++)
        {
            if (m_equippedItems[slot] is not null)
                TakeOff(slot);
        }
    }

    /// <summary>Dresses the cat in a remembered outfit, as far as the player still owns it.</summary>
    public void EquipPreset(ItemMapping[] itemMappings)
    {
        for (var slot = 0; slot < c_slotCount; slot++)
        {
            if (m_equippedItems[slot] is not null)
                TakeOff(slot);
            var mapping = itemMappings[slot];
            if (string.IsNullOrEmpty(mapping.ItemID)
                || PlayerInventoryManager.Instance?.GetOwnedItem(mapping.ItemID, mapping.ItemStarLevel) is not { } item)
                continue;
            if (item.Count == item.EquippedCount)
                TakeFromAnother(item);
            PutOn(slot, item, -1);
        }
    }

    /// <summary>The buff that a piece gives this cat, or none.</summary>
    protected abstract ItemSkill? GetItemSkill(PlayerItem item);

    protected static ItemSkill? CreateItemSkill(string buffID, int starLevel) =>
        App.DefinitionManager.GetBuffDefinitionByID(buffID) is { } definition
            ? new ItemSkill(definition, isUnlocked: true, starLevel + 1)
            : null;

    protected virtual void OnItemEquipComplete(PlayerItem item)
    {
    }

    protected virtual void OnItemUnequipComplete(PlayerItem item)
    {
    }

    private void TakeFromAnother(PlayerItem item)
    {
        foreach (var wearer in item.EquippedBySlots)
        {
            if (wearer is null)
                continue;
            Log.Info(LogID.GAME_CORE, "Unequipping {0} from {1} so we can equip it to {2}", item.ID, wearer.ID, ID);
            wearer.UnequipItem(item, true);
            return;
        }
    }

    private void PutOn(int slot, PlayerItem item, int itemSlotIndex, Action<PlayerItem>? complete = null)
    {
        m_equippedItems[slot] = item;
        var copy = item._Equip(this, itemSlotIndex);
        m_activeItemSkills[slot] = GetItemSkill(item);
        m_activeItemSkills[slot]?.ApplySkill();
        m_equippedItemListDirty = true;
        complete?.Invoke(item);
        OnItemEquipped.Tell(item);
        App.GameEventManager.ItemEquipped(item, copy);
    }

    private void TakeOff(int slot, Action<PlayerItem>? complete = null)
    {
        var item = m_equippedItems[slot]!;
        m_equippedItems[slot] = null;
        var copy = item._Unequip(this);
        m_activeItemSkills[slot]?.RemoveSkill();
        m_activeItemSkills[slot] = null;
        m_equippedItemListDirty = true;
        complete?.Invoke(item);
        OnItemUnequipped.Tell(item);
        App.GameEventManager.ItemUnEquipped(item, copy);
    }
}
