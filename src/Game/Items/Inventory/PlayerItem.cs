/*
 * Ties an outfit piece's definition to a star level and a count, and supplies the orderings for
 * sorting such pieces.
 */
using CrumbClub.Core;

namespace CrumbClub.Game.Items;

/// <summary>Copies of an outfit piece.</summary>
public sealed class PlayerItem(ItemDefinition definition, int starLevel, int count)
    : AItem(definition.ID, starLevel, count)
{
    /// <summary>
    /// Compares by invariant culture, so the order doesn't change with the player's language.
    /// </summary>
    public static readonly IComparer<PlayerItem> s_IDComparer =
        Comparer<PlayerItem>.Create((a, b) => string.Compare(a.ID, b.ID, StringComparison.InvariantCulture));

    /// <summary>
    /// The operands are swapped to put more stars first: 5 against 3 becomes 3.CompareTo(5), which
    /// is negative.
    /// </summary>
    public static readonly IComparer<PlayerItem> s_starLevelComparer =
        Comparer<PlayerItem>.Create((a, b) => b.StarLevel.CompareTo(a.StarLevel));

    public static readonly IComparer<PlayerItem> s_equippedComparer =
        Comparer<PlayerItem>.Create((a, b) => b.EquippedCount.CompareTo(a.EquippedCount));

    /// <summary>The best copy first.</summary>
    public static readonly CompositeSorter<PlayerItem> s_bestItemSorter = new(s_starLevelComparer, s_IDComparer);

    public ItemDefinition ItemDefinition { get; } = definition;

    public ItemType Type => ItemDefinition.Type;

    public override double DefinitionsCollectionBonus => ItemDefinition.CollectionBonus;
}
