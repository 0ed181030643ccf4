namespace CrumbClub.Game.Shell;

/// <summary>A price: so much of one currency.</summary>
public sealed class CostDefinition : IDefinition
{
    public string ID { get; init; } = "";

    public CurrencyType CurrencyType { get; init; }

    public double CurrencyValue { get; init; }
}
