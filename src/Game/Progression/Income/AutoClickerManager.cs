using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.Services;

namespace CrumbClub.Game.Progression;

/// <summary>The Helping Paw: bites for the player for a while.</summary>
public sealed class AutoClickerManager : SingletonInstance<AutoClickerManager>
{
    private const string c_buffID = "auto_clicker_buff";

    private BuffHandler m_buffHandler = new();
    private BuffDefinition? m_buffDefinition;
    private Buff? m_activeBuff;

    internal static CTAOffer Offer { get; } = new("auto_tap_cat", "autoClicker", "cat_menu");

    public BuffDefinition BuffDefinition =>
        m_buffDefinition ??= App.DefinitionManager.GetBuffDefinitionByID(c_buffID)!;

    public bool IsActive => m_activeBuff is { CurrentDuration: > 0 };

    private static BuffManager Buffs => ClickerEngine.Instance!.BuffManager;

    public double TimeRemaining() => m_activeBuff?.CurrentDuration ?? 0;

    public void ActivateAutoClicker()
    {
        if (!IsActive)
            RewardedBreak.Watch("AutoClicker", RewardedAdsResult);
    }

    public void ActivateAutoClickerFromTicket() => m_activeBuff = Buffs.AddBuffDefinition(BuffDefinition, 1);

    public void ForceStop()
    {
        if (!IsActive)
            return;
        Buffs.RemoveBuff(m_activeBuff);
        m_activeBuff = null;
    }

    protected override void OnEnable()
    {
        m_buffHandler = new BuffHandler(null, [c_buffID], "AC");
        m_buffHandler.BuffApplied += OnBuffApplied;
        m_buffHandler.BuffRemoved += OnBuffRemoved;
        App.GameEventManager.OnAppResumedTime += OnAppResumedTime;
        var left = ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileStore.AutoClickerRemainingDuration;
        m_activeBuff = Buffs.ApplyWithSpecificDuration(BuffDefinition, left, 1);
    }

    protected override void OnDisable()
    {
        App.GameEventManager.OnAppResumedTime -= OnAppResumedTime;
        m_buffHandler.RemoveEvents();
    }

    private static void OnBuffApplied(Buff buff) => App.GameEventManager.AutoClickerStateChanged(true);

    private static void OnBuffRemoved(Buff buff) => App.GameEventManager.AutoClickerStateChanged(false);

    private void RewardedAdsResult(AdsManager.ShowResult result)
    {
        if (result != AdsManager.ShowResult.Finished)
            return;
        Offer.Send(CountType.Conversion);
        ActivateAutoClickerFromTicket();
    }

    private void OnAppResumedTime(TimeSpan time, bool resumedFromAd, bool subtrackTime)
    {
        if (!IsActive || resumedFromAd || !subtrackTime)
            return;
        var closed = time - (OfflineEarningsManager.Instance?.TimeAtParty ?? TimeSpan.Zero);
        Buffs.ReApplyWithReducedDuration(ref m_activeBuff, Math.Max(0, closed.TotalSeconds), 1);
    }
}
