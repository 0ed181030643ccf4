using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Items;

/// <summary>One copy of a piece.</summary>
/// <param name="SlotIndex">Which copy of its entry it is.</param>
public sealed record UniquePlayerItem(PlayerItem PlayerItem, int SlotIndex)
{
    public BaseGenerator? Wearer =>
        SlotIndex < PlayerItem.EquippedBySlots.Count ? PlayerItem.EquippedBySlots[SlotIndex] : null;
}
