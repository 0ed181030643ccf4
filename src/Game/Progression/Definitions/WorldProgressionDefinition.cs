using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>How food and coins grow from trophy to trophy.</summary>
public sealed class WorldProgressionDefinition : IDefinition
{
    public string ID { get; init; } = "";

    /// <summary>Plates before each rival.</summary>
    public double NodesPerProgressionIndex { get; init; }

    public double SubNodeMaxValueBase { get; init; }

    public double SubNodeMaxValueGrowthRate { get; init; }

    public double CurrencyBase { get; init; }

    public double CurrencyGrowthRate { get; init; }

    public ModeType ModeType { get; init; }
}
