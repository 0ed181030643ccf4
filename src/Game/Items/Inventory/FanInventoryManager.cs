namespace CrumbClub.Game.Items;

/// <summary>The outfits that the player has put together, and which hired cat wears which.</summary>
public sealed class FanInventoryManager : InventoryManager<FanInventoryManager, FanItem, ItemFanDefinition>
{
    private readonly Dictionary<string, FanItem> m_fanEquippedItem = [];

    /// <summary>The outfit that cat wears, or none.</summary>
    public FanItem? GetEquippedItem(string? fanID) =>
        string.IsNullOrEmpty(fanID) ? null : m_fanEquippedItem.GetValueOrDefault(fanID);

    protected override FanItem CreateItemByID(ItemFanDefinition definition, int starLevel, int count) =>
        new(definition, starLevel, count);
}
