using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Benefits that come with a subscription.</summary>
public sealed class SubscriptionDefinition
{
    public List<FeatureID> UnlockedFeatures { get; init; } = [];
}
