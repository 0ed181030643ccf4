using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.Game.Progression;

public sealed class IncomeTests : IDisposable
{
    private readonly Kitchen m_kitchen = new();

    private static OfflineEarningsManager Offline => OfflineEarningsManager.Instance!;

    private static EarningsMultiplierManager Wheel => EarningsMultiplierManager.Instance!;

    public void Dispose()
    {
        AdsManager.BreakScreen = null;
        m_kitchen.Dispose();
    }

    [Theory]
    [InlineData(10, 36000, 0, 28800, 2880)]
    [InlineData(10, 3600, 1200, 3600, 480)]
    [InlineData(10, 100, 0, 100, 10)]
    [InlineData(9, 3600, 0, 3600, 0)]
    [InlineData(10, -3600, 1200, 0, 0)]
    public void CatsEatOnWhileThePlayerIsAway(double trophies, double away, double boost, double shown, double plates)
    {
        m_kitchen.StandIn(trophies);
        m_kitchen.Game.Profile.PlayerProfile.ClickerPlayerProfileStats.LastSaveDateTime = m_kitchen.Game.Clock.UtcNow.AddSeconds(-away);
        if (boost > 0)
        {
            Wheel.GainMultiplier(1);
            Wheel.ReduceCurrentDuration(Wheel.GetTimeRemaining() - boost);
        }
        Offline.CalculateOfflineTime(resumedFromAd: false, subtrackTime: true);
        Assert.Equal(shown, Offline.SecondsAwayUI);
        Assert.Equal(away > boost ? 0 : boost, Wheel.GetTimeRemaining());
        Assert.Equal(plates * m_kitchen.World.GetSubNodeCurrencyValue(), Offline.CalculateOfflineEarnings(), 1e-6);
    }

    [Fact]
    public void ShortAbsencesPayWithoutAWordAndADoubledAmountIsPaidOnce()
    {
        m_kitchen.StandIn(trophies: 10);
        m_kitchen.HireNext();
        LeaveFor(100);
        CurrencyFlyingManager.Instance!.ClaimInstantly();
        var value = m_kitchen.World.GetSubNodeCurrencyValue();
        Assert.Equal(10 * value, m_kitchen.Coins, tolerance: 1);

        m_kitchen.Coins = 0;
        m_kitchen.Game.Clock.Advance(900);
        Assert.True(Offline.CheckEarningsOnBoot());
        LeaveFor(60);
        Offline.ClaimEarnings(ignoreFreeze: false);
        Offline.MultplyEarnings();
        Offline.ClaimEarnings(ignoreFreeze: true);
        Offline.ClaimEarnings(ignoreFreeze: true);
        CurrencyFlyingManager.Instance.ClaimInstantly();
        Assert.Equal(2 * 100 * value, m_kitchen.Coins, tolerance: 1);
    }

    [Fact]
    public void TheNightIsPaidAlthoughAClockOnTheScreenFails()
    {
        m_kitchen.Game.Stage.FaultHandler = static (_, _) => { };
        App.GameEventManager.OnAppResumedTime += static (_, _, _) => throw new InvalidOperationException("A picture is missing.");
        m_kitchen.StandIn(trophies: 10);
        m_kitchen.HireNext();
        LeaveFor(1000);
        Assert.Equal(100 * m_kitchen.World.GetSubNodeCurrencyValue(), Offline.EarningsAmount, tolerance: 1);
    }

    [Fact]
    public void WhoLeavesAgainBeforeCollectingIsPaidForBothAbsences()
    {
        m_kitchen.StandIn(trophies: 10);
        m_kitchen.HireNext();
        LeaveFor(1000);
        LeaveFor(3000);
        var value = m_kitchen.World.GetSubNodeCurrencyValue();
        Assert.Equal(300 * value, Offline.EarningsAmount, tolerance: 1);
        Offline.ClaimEarnings(ignoreFreeze: true);
        CurrencyFlyingManager.Instance!.ClaimInstantly();
        Assert.Equal(400 * value, m_kitchen.Coins, tolerance: 1);
    }

    /// <summary>A calendar that was set back says that the party was left tomorrow.</summary>
    [Theory]
    [InlineData(-60, 60)]
    [InlineData(86400, 600)]
    public void BoostsThatRanAtAPartyLoseOnlyTheTimeInWhichTheGameWasClosed(double leftParty, double closed)
    {
        m_kitchen.StandIn(trophies: 10);
        m_kitchen.HireNext();
        var (profile, now) = (m_kitchen.Game.Profile.PlayerProfile, m_kitchen.Game.Clock.UtcNow);
        profile.ClickerPlayerProfileStats.LastSaveDateTime = now.AddSeconds(-600);
        profile.ClickerProfileEvents.LastSaveDateTime = now.AddSeconds(leftParty);
        var paw = AutoClickerManager.Instance!;
        paw.ActivateAutoClickerFromTicket();
        Wheel.GainMultiplier(1);
        var (wheelLeft, pawLeft) = (Wheel.GetTimeRemaining(), paw.TimeRemaining());

        Assert.True(Offline.CheckEarningsOnBoot());
        Assert.Equal((wheelLeft - closed, Math.Max(0, pawLeft - closed)), (Wheel.GetTimeRemaining(), paw.TimeRemaining()));
        Assert.Equal((600, closed), (Offline.SecondsAwayUI, Offline.TimeAway.TotalSeconds));
    }

    [Fact]
    public void AnotherSpinChangesTheLevelNeverTheTime()
    {
        var segments = new HashSet<int>();
        Wheel.ForceHighestNext();
        Wheel.SpinMultiplierWheels();
        Wheel.OnSpinWheel += segment => segments.Add(segment);
        Wheel.SpinMultiplierWheels();
        Assert.Equal([5], segments);

        Wheel.GainMultiplier(2);
        m_kitchen.Game.Play(10);
        var left = Wheel.GetTimeRemaining();
        Wheel.GainMultiplier(3);
        Assert.Equal((3, left), (Wheel.GetMultiplierLevel(), Wheel.GetTimeRemaining()));
        Assert.Equal(40, m_kitchen.World.GetSubNodeCurrencyValue());
        for (var i = 0; i < 60; i++)
            Wheel.SpinMultiplierWheels();
        Assert.Equal([1, 3, 5], segments.Order());

        while (Wheel.CanStack())
            Wheel.ExtendMultiplier();
        Assert.Equal((6, 0), (Wheel.NumberOfStacks(), Wheel.NumberOfAvailableStacks()));
        Assert.InRange(Wheel.GetTimeRemaining(), 72000, 86400);
    }

    [Fact]
    public void ABoostThatRunsOutDuringTheBreakForMoreTimeBeginsAnew()
    {
        var value = m_kitchen.World.GetSubNodeCurrencyValue();
        Wheel.GainMultiplier(3);
        AdsManager.BreakScreen = static _ => { };
        Wheel.InitiateExtendAd();
        Wheel.ReduceCurrentDuration(Wheel.GetTimeRemaining());
        Assert.Equal(value, m_kitchen.World.GetSubNodeCurrencyValue());
        AdsManager.EndBreak(AdsManager.ShowResult.Finished);
        Assert.Equal(2 * value, m_kitchen.World.GetSubNodeCurrencyValue());
    }

    [Theory]
    [InlineData(AdsManager.ShowResult.Finished, true)]
    [InlineData(AdsManager.ShowResult.Skipped, false)]
    public void OnlyAWatchedBreakBringsTheHelpingPaw(AdsManager.ShowResult result, bool isActive)
    {
        var paw = AutoClickerManager.Instance!;
        paw.ActivateAutoClicker();
        Assert.False(App.GameStateManager.IsWatchingAd);
        AdsManager.BreakScreen = _ => AdsManager.EndBreak(result);
        paw.ActivateAutoClicker();
        AdsManager.EndBreak(AdsManager.ShowResult.Finished);
        Assert.Equal(isActive, paw.IsActive);
        if (!isActive)
            return;
        var left = paw.TimeRemaining();
        App.GameEventManager.AppResumedTime(TimeSpan.FromSeconds(60), resumedFromAd: true, subtrackTime: true);
        Assert.Equal(left, paw.TimeRemaining());
        App.GameEventManager.AppResumedTime(TimeSpan.FromSeconds(60), resumedFromAd: false, subtrackTime: true);
        Assert.Equal(left - 60, paw.TimeRemaining());
        App.GameEventManager.AppResumedTime(TimeSpan.FromHours(1), resumedFromAd: false, subtrackTime: true);
        Assert.False(paw.IsActive);
    }

    private void LeaveFor(double seconds)
    {
        ProfileManager.SaveProfile(instant: true);
        m_kitchen.Game.Clock.Advance(seconds);
        App.GameEventManager.AppResumed(resumedFromAd: false);
    }
}
