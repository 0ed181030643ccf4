using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Everything that shows what lies on the sewing table.</summary>
public sealed class ItemCraftingSlotsComposite : AInformationComposite<ItemCraftingSlots>;
