using CrumbClub.Game.Interface;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Shell;

/// <summary>Totals of the player's whole career.</summary>
public sealed class ClickerPlayerProfileTracking
{
    public int PurchaseCount => PurchaseHistory.Count;

    public ModeType LastPlayedMode { get; set; }

    public double OV_SubNodesCompleted { get; set; }

    public double OV_NodesCompleted { get; set; }

    public double OV_WorldProgressionsCompleted { get; set; }

    public List<CurrencyTracking> Currencies { get; set; } = [];

    public double HighestDailyDonutsCount { get; set; }

    public double HighestPrestigeCurrencyGainedAtOnce { get; set; }

    /// <summary>Everything bought, oldest first.</summary>
    public List<TrackingIAPDefinition> PurchaseHistory { get; set; } = [];

    /// <summary>Epoch seconds of the first play; 0 until set.</summary>
    public double StartDate { get; set; }

    public double OV_PlayTimeSeconds { get; set; }

    public void PopulateData(ModeType currentMode) => LastPlayedMode = currentMode;

    public void TrackPurchase(IAPDefinition definition)
    {
        PurchaseHistory.Add(new TrackingIAPDefinition(definition.ProductId, definition.RewardId, definition.PriceTier));
        App.GameEventManager.PurchaseHistoryUpdated();
    }

    /// <summary>Sets the day of the first play; only the first call counts.</summary>
    public void SetStartDate(DateTime date)
    {
        if (StartDate <= 0)
            StartDate = UtilTime.ConvertToEpochSeconds(date);
    }

    /// <summary>What the player ever gained and spent of one currency.</summary>
    public sealed class CurrencyTracking
    {
        public CurrencyType CurrencyType { get; set; }

        public double OV_CurrencyGained { get; set; }

        public double OV_CurrencySpent { get; set; }
    }
}
