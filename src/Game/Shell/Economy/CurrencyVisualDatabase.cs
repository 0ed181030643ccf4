namespace CrumbClub.Game.Shell;

/// <summary>The pictures of all currencies.</summary>
public sealed class CurrencyVisualDatabase
{
    public List<CurrencyVisualData> CurrencyVisuals { get; init; } = [];
}
