using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Items;

/// <summary>
/// The clothes of a cat in the world: those of its look, then what its generator wears, as it changes, and over them its
/// whole outfit.
/// </summary>
public class CatItems : CatOutfit
{
    private BaseGenerator? m_generator;
    private IReadOnlyList<string> m_ownClothes = [];
    private bool m_itemsInitialized;
    private bool m_eventsAdded;

    /// <summary>Dresses the cat; the position in the list of ids is the place. Its generator's pieces replace them.</summary>
    public virtual void Initialize(BaseGenerator? generator, IReadOnlyList<string> itemIDs, bool ignoreIfInitialized)
    {
        Follow(generator);
        if (ignoreIfInitialized && m_itemsInitialized)
            return;
        m_ownClothes = itemIDs;
        EquipItems(itemIDs);
        EquipGeneratorItems(generator);
        EquipOutfit();
        m_itemsInitialized = true;
    }

    public override void Reset()
    {
        base.Reset();
        m_itemsInitialized = false;
    }

    /// <summary>Stops following the generator.</summary>
    public virtual void RemoveEvents()
    {
        if (!m_eventsAdded)
            return;
        m_eventsAdded = false;
        m_generator!.OnItemEquipped -= OnItemEquipped;
        m_generator.OnItemUnequipped -= OnItemUnequipped;
    }

    /// <summary>Follows the generator from now on, if there is one.</summary>
    public void AddEvents()
    {
        if (m_eventsAdded || m_generator is null)
            return;
        m_eventsAdded = true;
        m_generator.OnItemEquipped += OnItemEquipped;
        m_generator.OnItemUnequipped += OnItemUnequipped;
    }

    protected override void OnCloned()
    {
        base.OnCloned();
        m_generator = null;
        m_eventsAdded = false;
    }

    protected override void OnDestroy() => RemoveEvents();

    protected virtual void OnItemEquipped(PlayerItem item)
    {
        EquipItem(item);
        EquipOutfit();
    }

    protected virtual void OnItemUnequipped(PlayerItem item)
    {
        UnequipItem(item.ID);
        if (!IsItemTypeEquipped(item.Type))
            EquipItem(m_ownClothes.ElementAtOrDefault((int)item.Type), item.Type);
        EquipOutfit();
    }

    protected void EquipItems(IReadOnlyList<string> itemIDs)
    {
        for (var i = 0; i < itemIDs.Count; i++)
            EquipItem(itemIDs[i], (ItemType)i);
    }

    protected void EquipGeneratorItems(BaseGenerator? generator)
    {
        foreach (var item in generator?.EquippedItems ?? [])
            EquipItem(item);
    }

    private void EquipOutfit() => EquipItems(FanInventoryManager.GetVisiblePieces(m_generator?.ID));

    private void Follow(BaseGenerator? generator)
    {
        RemoveEvents();
        m_generator = generator;
        AddEvents();
    }
}
