using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<IAPDefinition>? OnIAPPurchaseStarted;
    public void IAPPurchaseStarted(IAPDefinition definition) => OnIAPPurchaseStarted.Tell(definition);

    public event Action<IAPDefinition, PurchaseState>? OnIAPPurchaseEnded;
    public void IAPPurchaseEnded(IAPDefinition definition, PurchaseState state) =>
        OnIAPPurchaseEnded.Tell(definition, state);

    public event Action<ItemDefinition, int, int>? OnFOMOItemPurchased;
    public void FOMOItemPurchased(ItemDefinition definition, int starLevel, int index) =>
        OnFOMOItemPurchased.Tell(definition, starLevel, index);

    public event Action<ItemDefinition>? OnGachaItemPurchased;
    public void GachaItemPurchased(ItemDefinition definition) => OnGachaItemPurchased.Tell(definition);

    public event Action? OnPurchaseHistoryUpdated;
    public void PurchaseHistoryUpdated() => OnPurchaseHistoryUpdated.Tell();

    public event Action<IAPOffer>? OnIAPOfferStarted;
    public void IAPOfferStarted(IAPOffer offer) => OnIAPOfferStarted.Tell(offer);

    public event Action? OnRewardedAdStart;
    public void RewardedAdStart() => OnRewardedAdStart.Tell();

    public event Action<AdsManager.ShowResult>? OnRewardedAdEnded;
    public void RewardedAdEnded(AdsManager.ShowResult result) => OnRewardedAdEnded.Tell(result);

    public event Action<bool>? OnRewardedAdAvailabilityChanged;
    public void RewardedAdAvailabilityChanged(bool available) => OnRewardedAdAvailabilityChanged.Tell(available);
}
