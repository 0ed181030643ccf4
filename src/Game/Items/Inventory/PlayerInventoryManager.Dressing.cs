/*
 * Fills the empty places of the given cats, one type of piece after another. Earlier cats in the
 * list get the better pieces.
 */
using CrumbClub.Core;
using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Items;

// Who wears what.
public sealed partial class PlayerInventoryManager
{
    /// <summary>Gives each cat the best free piece for every place where it wears nothing.</summary>
    public void Dress(IReadOnlyList<BaseGenerator> cats)
    {
        using var scope = new ListPoolScope<PlayerItem>();
        var items = scope.List;
        for (var type = ItemType.Type1; type < ItemType.Count; type++)
        {
            items.Clear();
            GetOwnedItemsByType(type, items);
            items.Sort(PlayerItem.s_bestItemSorter);
            // Moves forward only, past entries whose copies are all worn. If A has one free copy
            // and B two, three cats get A, B and B.
            var next = 0;
            foreach (var cat in cats)
            {
                if (cat.IsEquipped(type))
                    continue;
                while (next < items.Count && items[next].EquippedCount >= items[next].Count)
                    next++;
                // Ends this type only; the next one starts with its own pieces.
                if (next == items.Count)
                    break;
                cat.EquipItem(items[next], -1);
            }
        }
    }
}
