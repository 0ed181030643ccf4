/*
 * Adds to the counted copies the ids of the cats that wear the outfit, which FanInventoryManager
 * keeps in step with its own map.
 */
namespace CrumbClub.Game.Items;

/// <summary>Copies of a complete outfit.</summary>
public sealed class FanItem(ItemFanDefinition definition, int starLevel, int count)
    : AItem(definition.ID, starLevel, count)
{
    private readonly List<string> m_equippedFanIDs = [];

    public ItemFanDefinition ItemDefinition { get; } = definition;

    /// <summary>The hired cats that wear a copy.</summary>
    public IReadOnlyList<string> EquippedFanIDs => m_equippedFanIDs;

    public int EquipCount => m_equippedFanIDs.Count;

    public override double DefinitionsCollectionBonus => ItemDefinition.CollectionBonus;

    /// <summary>
    /// Doesn't look for duplicates: EquipItem returns early if the cat already wears this outfit.
    /// </summary>
    internal void _EquippedBy(string fanID) => m_equippedFanIDs.Add(fanID);

    internal void _UnequippedBy(string fanID) => m_equippedFanIDs.Remove(fanID);
}
