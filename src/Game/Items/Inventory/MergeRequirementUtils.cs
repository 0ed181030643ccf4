namespace CrumbClub.Game.Items;

/// <summary>Which pieces can be sewn into one.</summary>
public static class MergeRequirementUtils
{
    /// <summary>Whether a piece can be used up for another one. Without a first piece any can begin.</summary>
    public static bool CanMergeItem(
        MergeRequirementDefinition? mergeRequirementDefinition, PlayerItem? primaryItem, PlayerItem mergingItem)
    {
        if (primaryItem is null)
            return true;
        if (mergeRequirementDefinition is not { } rule || mergingItem.StarLevel != primaryItem.StarLevel)
            return false;
        return (!rule.RequiresSameItem || ReferenceEquals(mergingItem, primaryItem))
            && (!rule.RequiresSameItemType || mergingItem.Type == primaryItem.Type);
    }
}
