using CrumbClub.Core;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>The till: takes stamps and records the goods in one go, so that no save holds one without the other.</summary>
public sealed class IAPManager
{
    private readonly GameEventManager m_bus = App.GameEventManager;

    public IAPManager() => m_bus.OnAppResumed += OnAppResumed;

    public PawStamps Stamps { get; } = new();

    private static ProfileManager Profile => ProfileManager.Instance!;

    public static bool IsBought(IAPDefinition definition) => Profile.PlayerProfile.ClickerPlayerProfileTracking
        .PurchaseHistory.Exists(bought => bought.ID == definition.ProductId);

    public static bool IsForSale(IAPDefinition definition) => !definition.IsSoldOnce || !IsBought(definition);

    /// <summary>Told what happens to old events no more.</summary>
    public void Shutdown() => m_bus.OnAppResumed -= OnAppResumed;

    /// <summary>
    /// Buys a pack. Its goods wait among the pending rewards until <see cref="Claim"/>; the next start pays them otherwise.
    /// </summary>
    /// <param name="definition">The pack.</param>
    /// <param name="price">What it costs now.</param>
    /// <param name="sold">Notes what else goes with it; it is kept with the purchase.</param>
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

    /// <summary>Gives the stamp of the day, and keeps it.</summary>
    public void Visit()
    {
        // What isn't saved now could be given twice.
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

        // A wallet that is kept aside would forget the goods and the save the stamps.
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

    /// <summary>Whoever resumes the game saves it once the time away is counted; a save before would end that time.</summary>
    private void OnAppResumed(bool resumedFromAd)
    {
        if (!Profile.BlockSave)
            Stamps.Visit();
    }
}
