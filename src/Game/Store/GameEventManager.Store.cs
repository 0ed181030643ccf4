using CrumbClub.Game.Items;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<IAPDefinition>? OnIAPPurchaseStarted;
    public void IAPPurchaseStarted(IAPDefinition definition) => OnIAPPurchaseStarted?.Invoke(definition);

    public event Action<IAPDefinition, PurchaseState>? OnIAPPurchaseEnded;
    public void IAPPurchaseEnded(IAPDefinition definition, PurchaseState state) =>
        OnIAPPurchaseEnded?.Invoke(definition, state);

    public event Action<ItemDefinition, int, int>? OnFOMOItemPurchased;
    public void FOMOItemPurchased(ItemDefinition definition, int starLevel, int index) =>
        OnFOMOItemPurchased?.Invoke(definition, starLevel, index);

    public event Action<ItemDefinition>? OnGachaItemPurchased;
    public void GachaItemPurchased(ItemDefinition definition) => OnGachaItemPurchased?.Invoke(definition);

    public event Action? OnPurchaseHistoryUpdated;
    public void PurchaseHistoryUpdated() => OnPurchaseHistoryUpdated?.Invoke();

    public event Action<IAPOffer>? OnIAPOfferStarted;
    public void IAPOfferStarted(IAPOffer offer) => OnIAPOfferStarted?.Invoke(offer);

    public event Action? OnRewardedAdStart;
    public void RewardedAdStart() => OnRewardedAdStart?.Invoke();

    public event Action<AdsManager.ShowResult>? OnRewardedAdEnded;
    public void RewardedAdEnded(AdsManager.ShowResult result) => OnRewardedAdEnded?.Invoke(result);

    public event Action<bool>? OnRewardedAdAvailabilityChanged;
    public void RewardedAdAvailabilityChanged(bool available) => OnRewardedAdAvailabilityChanged?.Invoke(available);
}
