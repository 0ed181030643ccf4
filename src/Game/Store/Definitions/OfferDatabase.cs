using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Every offer of the store.</summary>
public sealed class OfferDatabase : Database<OfferDefinition>
{
    /// <summary>The first offer that pays this reward, or none.</summary>
    public OfferDefinition? GetDefinitionByRewardID(string rewardID) =>
        Definitions.Find(offer => offer.RewardId == rewardID);
}
