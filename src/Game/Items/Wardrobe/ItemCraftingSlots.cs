namespace CrumbClub.Game.Items;

/// <summary>What lies on the sewing table: the piece that is to be made stronger, and those that join it.</summary>
public sealed class ItemCraftingSlots
{
    private const int c_mostPartners = 2;

    /// <summary>The rule for the next star; none while no piece is chosen.</summary>
    public MergeRequirementDefinition? MergeRequirement { get; set; }

    public ItemCraftingUIManager.UniquePlayerItem? PrimaryItem { get; set; }

    public ItemCraftingUIManager.UniquePlayerItem?[] MergeItemSlots { get; } =
        new ItemCraftingUIManager.UniquePlayerItem?[c_mostPartners];

    /// <summary>Places for partners under the rule; all of them as long as there is none.</summary>
    public int PartnerCount => Math.Min(MergeRequirement?.ItemCount - 1 ?? c_mostPartners, c_mostPartners);

    public bool IsFull => PrimaryItem is not null && Array.IndexOf(MergeItemSlots, null, 0, PartnerCount) < 0;
}
