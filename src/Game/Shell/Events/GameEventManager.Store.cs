/*
 * Reports purchases, offers and rewarded ads to the handlers attached to its delegate fields. It
 * makes no purchase and shows no ad; the code that does calls these methods at each step.
 */
using CrumbClub.Game.Items;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public Action<IAPDefinition>? OnIAPPurchaseStarted;
    public void IAPPurchaseStarted(IAPDefinition definition) => OnIAPPurchaseStarted?.Invoke(definition);

    /// <summary>
    /// Ended does not by itself mean bought: a handler has to look at the PurchaseState.
    /// </summary>
    public Action<IAPDefinition, PurchaseState>? OnIAPPurchaseEnded;
    public void IAPPurchaseEnded(IAPDefinition definition, PurchaseState state) =>
        OnIAPPurchaseEnded?.Invoke(definition, state);

    /// <summary>
    /// The ints are the star level and then the index, a swap the compiler cannot catch.
    /// </summary>
    public Action<ItemDefinition, int, int>? OnFOMOItemPurchased;
    public void FOMOItemPurchased(ItemDefinition definition, int starLevel, int index) =>
        OnFOMOItemPurchased?.Invoke(definition, starLevel, index);

    public Action<ItemDefinition>? OnGachaItemPurchased;
    public void GachaItemPurchased(ItemDefinition definition) => OnGachaItemPurchased?.Invoke(definition);

    public Action? OnPurchaseHistoryUpdated;
    public void PurchaseHistoryUpdated() => OnPurchaseHistoryUpdated?.Invoke();

    public Action<IAPOffer>? OnIAPOfferStarted;
    public void IAPOfferStarted(IAPOffer offer) => OnIAPOfferStarted?.Invoke(offer);

    public Action? OnRewardedAdStart;
    public void RewardedAdStart() => OnRewardedAdStart?.Invoke();

    /// <summary>
    /// Carries the ShowResult, so the outcome should be read from it before anything depends on the
    /// ad.
    /// </summary>
    public Action<AdsManager.ShowResult>? OnRewardedAdEnded;
    public void RewardedAdEnded(AdsManager.ShowResult result) => OnRewardedAdEnded?.Invoke(result);

    public Action<bool>? OnRewardedAdAvailabilityChanged;
    public void RewardedAdAvailabilityChanged(bool available) => OnRewardedAdAvailabilityChanged?.Invoke(available);
}
