using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>The boxes of surprises. Nobody sells any yet.</summary>
public sealed class GachaManager
{
    /// <summary>When the next box costs nothing, or none.</summary>
    public DateTime? NextFreeGachaTime { get; set; }

    /// <summary>What one box costs.</summary>
    public CostDefinition? GachaCost => App.DefinitionManager.GetCostByID("single_gacha_cost");

    public bool CanAffordGacha() =>
        GachaCost is { } cost && ProfileManager.Instance!.Wallet.CanMakePurchase(cost.CurrencyType, cost.CurrencyValue);

    public bool IsFreeGacha() => NextFreeGachaTime <= Stage.Current.Clock.UtcNow;
}
