/*
 * Keeps the list of what a cat wears and passes it to the CatDrawing on the same object. The ways
 * to put something on end in EquipItem with an id and a type, the ways to take something off in
 * TakeOff, and both call Show after a change. Derived classes decide which clothes to put on and
 * when, and may name a default spoon.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>What the cat on the same object wears: at most one thing in each place.</summary>
public abstract class CatOutfit : Component
{
    /// <summary>
    /// Holds at most one entry for each type, which EquipItem ensures by removing before it adds.
    /// </summary>
    private List<WornItem> m_itemVisuals = [];
    private ItemVisualDatabase? m_itemVisualDatabase;

    /// <summary>
    /// Looked up on first use, unless one has been set before.
    /// </summary>
    public ItemVisualDatabase VisualDatabase
    {
        get => m_itemVisualDatabase ??= DefinitionManager.Instance.GetItemVisualDatabase();
        set => m_itemVisualDatabase = value;
    }

    /// <summary>Shown in the paw while the cat wears no spoon.</summary>
    protected virtual string? DefaultSpoon => null;

    /// <summary>Puts a piece on in place of what was there. An empty or unknown id leaves the place bare.</summary>
    public void EquipItem(string? id, ItemType type)
    {
        // An id that is worn already, in whatever place, changes nothing: it isn't moved to the
        // new type, and what is there stays.
        if (id is not null && IsItemEquipped(id))
            return;
        m_itemVisuals.RemoveAll(worn => worn.Type == type);
        if (VisualDatabase.GetVisualByID(id) is { } visual)
            m_itemVisuals.Add(new WornItem(visual, type));
        Show();
    }

    public void EquipItem(PlayerItem? item)
    {
        if (item is not null)
            EquipItem(item.ID, item.Type);
    }

    public void EquipItemVisual(ItemVisual? item)
    {
        if (item is not null)
            EquipItem(item.ID, item.Type);
    }

    public void EquipItems(IEnumerable<ItemDefinition> itemDefinitions)
    {
        // Each new piece is shown at once, and of two with the same type the later one stays.
        foreach (var item in itemDefinitions)
            EquipItem(item.ID, item.Type);
    }

    public void EquipItems(IEnumerable<CatUIUtils.CatItemStarLevel> itemStarLevels) =>
        EquipItems(itemStarLevels.Select(entry => entry.Item));

    public void UnequipItem(AItem item) => UnequipItem(item.ID);

    /// <summary>
    /// Goes by id alone, whatever the place; an id that isn't worn causes no redraw.
    /// </summary>
    public void UnequipItem(string id) => TakeOff(worn => worn.Visual.ID == id);

    public void UnequipItems(IEnumerable<ItemDefinition> itemDefinitions)
    {
        foreach (var item in itemDefinitions)
            UnequipItem(item.ID);
    }

    public void UnequipItemType(ItemType type) => TakeOff(worn => worn.Type == type);

    public void UnequipItemVisual(ItemVisual itemVisual) => UnequipItem(itemVisual.ID);

    public bool IsItemEquipped(string id) => m_itemVisuals.Exists(worn => worn.Visual.ID == id);

    /// <summary>Whether anything is worn in that place.</summary>
    public bool IsItemTypeEquipped(ItemType type) => m_itemVisuals.Exists(worn => worn.Type == type);

    /// <summary>Takes everything off.</summary>
    public virtual void Reset() => TakeOff(_ => true);

    /// <summary>
    /// Gives the clone a list of its own, or dressing one cat would change the other's clothes.
    /// </summary>
    protected override void OnCloned() => m_itemVisuals = [.. m_itemVisuals];

    /// <summary>
    /// Hands over what was put on while there was no drawing to show it.
    /// </summary>
    protected override void OnEnable() => Show();

    private void TakeOff(Predicate<WornItem> match)
    {
        if (m_itemVisuals.RemoveAll(match) > 0)
            Show();
    }

    private void Show()
    {
        var drawing = Get<CatDrawing>();
        // The default spoon is added only to what is drawn, not to the list. IsItemTypeEquipped
        // therefore stays false for its place, and a real spoon takes over without anything being
        // removed. If the database doesn't know the id, the paw stays empty.
        if (DefaultSpoon is { } spoon && !IsItemTypeEquipped(ItemType.Type4)
            && VisualDatabase.GetVisualByID(spoon) is { } visual)
            drawing?.Wear([.. m_itemVisuals, new WornItem(visual, ItemType.Type4)]);
        else
            drawing?.Wear(m_itemVisuals);
    }
}
