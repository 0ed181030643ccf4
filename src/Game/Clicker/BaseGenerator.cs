using CrumbClub.Game.Items;

namespace CrumbClub.Game.Clicker;

/// <summary>A cat that turns food into output.</summary>
public abstract class BaseGenerator(GeneratorDefinition definition)
{
    public GeneratorDefinition Definition { get; } = definition;

    public string ID => Definition.ID;

    public double Level { get; set; }

    public int BuffUnlockedCount { get; set; }

    /// <summary>The last unlocked buff; -1 before the first.</summary>
    public int BuffUnlockIndex => BuffUnlockedCount - 1;

    public int LevelCapIndex { get; set; }

    /// <summary>What the cat wears, in the order of its item slots.</summary>
    public virtual IReadOnlyList<PlayerItem> EquippedItems => [];
}
