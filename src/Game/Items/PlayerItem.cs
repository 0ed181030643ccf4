/*
 * Keeps the definition whose ID also serves as the item's own ID.
 */
namespace CrumbClub.Game.Items;

/// <summary>Copies of an outfit piece.</summary>
public sealed class PlayerItem(ItemDefinition definition, int starLevel, int count)
    : AItem(definition.ID, starLevel, count)
{
    public ItemDefinition ItemDefinition { get; } = definition;
}
