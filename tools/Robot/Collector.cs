using CrumbClub.Game.Clicker;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;

namespace CrumbClub.Robot;

/// <summary>Takes what the game gives: presents of gift cats and of the map, turns of the coin wheel, Golden Whiskers.</summary>
internal sealed class Collector
{
    private const int c_stepsOnAMapPage = 5;

    private readonly HeadlessGame m_game;
    private readonly RobotHabits m_habits;
    private double m_starsEarned;

    public Collector(HeadlessGame game, RobotHabits habits)
    {
        (m_game, m_habits) = (game, habits);
        AdsManager.BreakScreen = habits.WatchesBreaks
            ? static _ => AdsManager.EndBreak(AdsManager.ShowResult.Finished)
            : null;
        App.GameEventManager.OnGameplayGiftSpawned += TakeGift;
        App.GameEventManager.OnItemPurchased += (item, _) => WearIfBetter(item);
        var wheel = EarningsMultiplierManager.Instance!;
        wheel.OnSpinWheel += segment => wheel.GainMultiplier(wheel.Multipliers[segment]);
    }

    public void Collect()
    {
        var track = ProgressionRewardManager.Instance!;
        while (track.GetCurrentUnclaimedRewardThreshold() <= m_game.World.GetMainModeWorldProgression())
            ClaimMapPresent(track);
        if (!EarningsMultiplierManager.Instance!.IsApplied
            && FeatureUnlockManager.IsFeatureUnlocked(FeatureID.EarningsMultiplier))
            EarningsMultiplierManager.Instance.InitiateSpinAd();
        BeCrowned(PrestigeManager.Instance!);
    }

    private static void ClaimMapPresent(ProgressionRewardManager track)
    {
        ProgressionThemeManager.Instance!.GetMapProgressionThemes(out _, out _, out var rewards);
        var reward = rewards[(track.LastClaimedRewardIndex + 1) % c_stepsOnAMapPage];
        if (reward is null || reward.GetPrimaryType() == CurrencyType.Count)
            track.ClaimNextAvailableReward(0);
        else
            track.ClainNextCurrencyReward(reward);
    }

    private void TakeGift(GameplayGift gift)
    {
        if (m_game.Stage.Random.NextDouble() < m_habits.GiftsSeen)
            GameplayGiftManager.Instance!.GiftClaimed(isAdWatch: true);
    }

    private void WearIfBetter(PlayerItem item)
    {
        var cat = m_game.Engine.BaseClickerGenerator;
        foreach (var worn in cat.EquippedItems)
        {
            if (worn.Type == item.Type && worn.StarLevel >= item.StarLevel)
                return;
        }
        cat.EquipItem(item, -1);
    }

    /// <summary>All coins go, so it must be worth it.</summary>
    private void BeCrowned(PrestigeManager prestige)
    {
        var stars = prestige.GetNextPrestigeCurrencyAmount();
        if (!prestige.CanPrestige() || !App.GameStateManager.IsPlaying || stars < Math.Max(1, 0.1 * m_starsEarned))
            return;
        m_starsEarned += stars;
        prestige.Prestige();
    }
}
