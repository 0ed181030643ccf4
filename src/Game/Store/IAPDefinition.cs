namespace CrumbClub.Game.Store;

/// <summary>Something to buy in the store.</summary>
public class IAPDefinition
{
    public string ProductId { get; init; } = "";

    public string RewardId { get; init; } = "";

    public int PriceTier { get; init; }
}
