/*
 * Adds up what the player earns, spends, buys and completes in the saved profile, and passes
 * currency changes on to analytics. OnEnable subscribes to the wallet and the game's bus, and
 * OnDisable undoes the same list, so a handler added to one belongs in the other. Progression
 * totals come in by direct calls to the Track methods. Play time takes a detour: OnUpdate puts
 * each frame's time on the bus, and this class hears it there like any other listener.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Store;
using static CrumbClub.Game.Shell.ClickerPlayerProfileTracking;

namespace CrumbClub.Game.Shell;

/// <summary>Keeps the player's lifetime totals and purchases, and tells how time passes in play.</summary>
public sealed class TrackingManager : SingletonInstance<TrackingManager>
{
    /// <summary>
    /// Kept so that OnDisable unsubscribes from the very wallet that OnEnable subscribed to,
    /// without needing the ProfileManager again.
    /// </summary>
    private Wallet m_wallet = null!;

    /// <summary>
    /// Looked up at each use, so totals go to the profile that is current then. It needs a
    /// ProfileManager.
    /// </summary>
    private static ClickerPlayerProfileTracking Totals => ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileTracking;

    /// <summary>Progress since the game was started; unlike the totals it isn't saved.</summary>
    public double OV_ProgressionGenerated { get; private set; }

    /// <summary>Notes the day of the first play, once.</summary>
    public void Initialize() => Totals.SetStartDate(Stage.Clock.UtcNow);

    public void TrackProgressionGenerated(double value) => OV_ProgressionGenerated += value;

    public void TrackProgressionSubNode(double value) => Totals.OV_SubNodesCompleted += value;

    public void TrackProgressionNode(double value) => Totals.OV_NodesCompleted += value;

    public void TrackProgressionWorldProgression(double value) => Totals.OV_WorldProgressionsCompleted += value;

    protected override void OnEnable()
    {
        // The ProfileManager must exist before this object is enabled, since both the wallet and
        // the totals come from it.
        m_wallet = ProfileManager.Instance!.Wallet;
        m_wallet.OnCurrencySpent += OnCurrencySpent;
        var bus = App.GameEventManager;
        bus.OnCurrencyEarned += OnCurrencyEarned;
        bus.OnDailyDonutsCurrencyGained += OnDailyDonutsCurrencyGained;
        bus.OnTimeUpdated += OnTimeUpdated;
        bus.OnIAPPurchaseEnded += OnIAPPurchaseEnded;
        bus.OnBossEnded += OnBossEnded;
        Initialize();
    }

    protected override void OnDisable()
    {
        m_wallet.OnCurrencySpent -= OnCurrencySpent;
        var bus = App.GameEventManager;
        bus.OnCurrencyEarned -= OnCurrencyEarned;
        bus.OnDailyDonutsCurrencyGained -= OnDailyDonutsCurrencyGained;
        bus.OnTimeUpdated -= OnTimeUpdated;
        bus.OnIAPPurchaseEnded -= OnIAPPurchaseEnded;
        bus.OnBossEnded -= OnBossEnded;
    }

    /// <summary>
    /// This is what drives OnTimeUpdated, so play time grows only while this object is updated.
    /// </summary>
    protected override void OnUpdate() => App.GameEventManager.TimeUpdated(Stage.Time.Delta);

    /// <summary>
    /// Finds the entry for a currency, or adds one on first use, so callers can add to the result
    /// at once.
    /// </summary>
    private static CurrencyTracking TotalsOf(CurrencyType type)
    {
        var currencies = Totals.Currencies;
        var index = currencies.FindIndex(entry => entry.CurrencyType == type);
        if (index < 0)
        {
            // The count before adding is the index of the new entry: with three entries it is 3,
            // and Add puts the fourth there.
            index = currencies.Count;
            currencies.Add(new CurrencyTracking { CurrencyType = type });
        }

        return currencies[index];
    }

    private void OnCurrencyEarned(CurrencyType type, double amount, string? sourceID, Vector3 position, bool overridePosition,
        CurrencyFlyingPositionConversionType conversionType, bool useMaxIcons, int maxIcons)
    {
        // Written as a negated comparison so that NaN is turned away too; "amount <= 0" would let
        // it through and spoil the saved total for good.
        if (type is CurrencyType.Soft or CurrencyType.SoftSubNodeValue || !(amount > 0))
            return;
        TotalsOf(type).OV_CurrencyGained += amount;
        // The wallet's value is handed over as the balance before the gain, and OnCurrencySource
        // adds the amount. This relies on the event being raised before the wallet takes in the
        // gain.
        App.AnalyticsManager.OnCurrencySource(type, amount, m_wallet.GetCurrency(type).Value, sourceID ?? "");
    }

    private void OnCurrencySpent(CurrencyType type, double amount, double balance, string sink)
    {
        // Spending has no filter by type, so soft currency counts in the totals here, while
        // OnCurrencySink keeps it out of analytics.
        TotalsOf(type).OV_CurrencySpent += amount;
        App.AnalyticsManager.OnCurrencySink(type, amount, balance, sink);
    }

    /// <summary>
    /// Keeps the largest amount reported, not a sum: 40 followed by 25 stays 40.
    /// </summary>
    private void OnDailyDonutsCurrencyGained(double amount) =>
        Totals.HighestDailyDonutsCount = Math.Max(Totals.HighestDailyDonutsCount, amount);

    private void OnIAPPurchaseEnded(IAPDefinition definition, PurchaseState state)
    {
        if (state == PurchaseState.Success)
            Totals.TrackPurchase(definition);
    }

    private void OnTimeUpdated(double seconds) => Totals.OV_PlayTimeSeconds += seconds;

    /// <summary>The chef's missions are counted for each trophy, so a won fight resets the count.</summary>
    private void OnBossEnded(BossResult result)
    {
        // Any other result leaves the count, so missions done before a lost fight still count at
        // the next attempt.
        if (result == BossResult.Won)
            ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileProgression.NbMissionCompletedThisLevel = 0;
    }
}
