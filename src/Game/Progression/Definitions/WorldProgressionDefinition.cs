using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>How food and coins grow from district to district.</summary>
public sealed class WorldProgressionDefinition : IDefinition
{
    public string ID { get; init; } = "";

    /// <summary>Food items in a district.</summary>
    public double NodesPerProgressionIndex { get; init; }

    public double SubNodeMaxValueBase { get; init; }

    public double SubNodeMaxValueGrowthRate { get; init; }

    public double CurrencyBase { get; init; }

    public double CurrencyGrowthRate { get; init; }

    public ModeType ModeType { get; init; }
}
