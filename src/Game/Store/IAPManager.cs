using CrumbClub.Core;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Sells packs: takes the stamps and records the goods in one save, so that no save holds one without the other.</summary>
public sealed class IAPManager
{
    private readonly GameEventManager m_bus = App.GameEventManager;

    public IAPManager() => m_bus.OnAppResumed += OnAppResumed;

    public PawStamps Stamps { get; } = new();

    private static ProfileManager Profile => ProfileManager.Instance!;

    public static bool IsBought(IAPDefinition definition) => Profile.PlayerProfile.ClickerPlayerProfileTracking
        .PurchaseHistory.Exists(bought => bought.ID == definition.ProductId);

    public static bool IsForSale(IAPDefinition definition) => !definition.IsSoldOnce || !IsBought(definition);

    /// <summary>Unsubscribes from the event bus.</summary>
    public void Shutdown() => m_bus.OnAppResumed -= OnAppResumed;

    /// <summary>
    /// Buys a pack. Its goods wait among the pending rewards until <see cref="Claim"/>; the next start pays them otherwise.
    /// </summary>
    /// <param name="definition">The pack.</param>
    /// <param name="price">What it costs now.</param>
    /// <param name="sold">Records whatever else belongs to the purchase, in the same save.</param>
    public PurchaseState Purchase(IAPDefinition definition, int price, Action? sold = null)
    {
        m_bus.IAPPurchaseStarted(definition);
        var state = Sell(definition, price, sold);
        if (state != PurchaseState.Success)
            m_bus.IAPPurchaseEnded(definition, state);
        return state;
    }

    /// <summary>Pays what was bought, before the player's eyes.</summary>
    public static void Claim(IAPDefinition definition)
    {
        Profile.Wallet.ClaimPendingReward(definition.RewardId, instant: false);
        ProfileManager.SaveProfile(instant: true);
    }

    /// <summary>Gives the stamp of the day and saves it.</summary>
    public void Visit()
    {
        // While saves are blocked, the stamp would be given again after a restart.
        if (!Profile.BlockSave && Stamps.Visit())
            ProfileManager.SaveProfile(instant: true);
    }

    private PurchaseState Sell(IAPDefinition definition, int price, Action? sold)
    {
        if (App.DefinitionManager.GetRewardByID(definition.RewardId) is not { } reward)
        {
            Log.Error(LogID.GAME_IAP, "There is no reward for {0}", definition.ProductId);
            return PurchaseState.Failed;
        }

        // While saves are blocked, the purchase would be lost if the game were closed.
        if (Profile.BlockSave || App.GameStateManager.IsLoading || !IsForSale(definition))
            return PurchaseState.Cancelled;
        using (Profile.HoldSaves())
        {
            if (!Stamps.Take(price))
                return PurchaseState.Failed;
            Profile.Wallet.AddPendingReward(reward);
            sold?.Invoke();
            m_bus.IAPPurchaseEnded(definition, PurchaseState.Success);
            ProfileManager.SaveProfile(instant: true);
            return PurchaseState.Success;
        }
    }

    /// <summary>Doesn't save: the app does so once the time away has been counted, which an earlier save would cut short.</summary>
    private void OnAppResumed(bool resumedFromAd)
    {
        if (!Profile.BlockSave)
            Stamps.Visit();
    }
}
