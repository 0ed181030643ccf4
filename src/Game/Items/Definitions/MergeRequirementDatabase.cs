using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

/// <summary>The merging rules.</summary>
public sealed class MergeRequirementDatabase : Database<MergeRequirementDefinition>
{
    /// <summary>The rule for merging up to that star level, or none.</summary>
    public MergeRequirementDefinition? GetDefinitionByLevel(int level) =>
        Definitions.Find(rule => rule.CraftingTostarLevel == level);
}
