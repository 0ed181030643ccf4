using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>What a cat is worth: its output, its prices and its level caps.</summary>
public sealed class GeneratorDefinition : IDefinition
{
    public string ID { get; init; } = "";

    /// <summary>Position among the cats to hire.</summary>
    public int Index { get; init; }

    /// <summary>Seconds for one output.</summary>
    public double GeneratorFrequency { get; init; }

    /// <summary>Output for each level.</summary>
    public double GeneratorBase { get; init; }

    public double PurchaseCostBase { get; init; }

    public double CostBase { get; init; }

    /// <summary>How much dearer each level is than the one before.</summary>
    public double CostGrowthRate { get; init; }

    /// <summary>The level cap a new cat starts with.</summary>
    public int LevelCapUnlockIndex { get; init; }

    public List<double> LevelCaps { get; init; } = [];

    /// <summary>For each level cap, the power of ten that multiplies the output.</summary>
    public List<double> LevelCapMultipliers { get; init; } = [];

    public List<string> LevelCapCostIDs { get; init; } = [];

    public double CritChanceBase { get; init; }

    public double CritMultiplierBase { get; init; }

    /// <summary>Comes through rewards only, never by saving up coins.</summary>
    public bool IsPremiumOnly { get; init; }
}
