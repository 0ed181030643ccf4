using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>Rows of pieces to sell. The owner of the list adds the pieces and reports what was sold.</summary>
public sealed class ItemSellUIManager : Component
{
    private readonly List<ItemSellUI> m_itemUIs = [];

    public ItemType ItemType { get; set; }

    /// <summary>Where the rows stand.</summary>
    public SceneObject CollectionParent { get; set; } = null!;

    /// <summary>Adds rows for pieces that have none yet.</summary>
    public void PopulateCollection(List<PlayerItem> items)
    {
        foreach (var item in items)
        {
            if (Find(item) is null)
                m_itemUIs.Add(ItemSellUI.Create(CollectionParent, item));
        }
    }

    public void RemoveItem(PlayerItem item)
    {
        if (Find(item) is { } row)
            RemoveItemUI(row);
    }

    public void RemoveItemUI(ItemSellUI row)
    {
        m_itemUIs.Remove(row);
        row.Object.Destroy();
    }

    public void ItemSold(PlayerItem item) => Find(item)?.UpdateUI();

    public void UpdateCollection() => m_itemUIs.ForEach(static row => row.UpdateUI());

    public void UpdateCollectionButtonStates() => m_itemUIs.ForEach(static row => row.UpdateButtonState());

    protected override void OnEnable() => UpdateCollection();

    private ItemSellUI? Find(PlayerItem item) => m_itemUIs.Find(row => ReferenceEquals(row.Item, item));
}
