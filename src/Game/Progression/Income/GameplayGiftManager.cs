using System.Numerics;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Store;
using CrumbClub.Services;

namespace CrumbClub.Game.Progression;

/// <summary>Sends a gift cat by every now and then. Every other gift is a big one, which costs a cat break.</summary>
public sealed class GameplayGiftManager : SingletonInstance<GameplayGiftManager>
{
    private const float c_shortestWait = 10;
    private const float c_longestWait = 20;
    private const int c_giftsBetweenAdGifts = 1;
    private const int c_iconsOfABasicGift = 5;
    private const int c_iconsOfAnAdGift = 20;

    private bool m_hasClaimedAGift;
    private float m_nextGiftCountDownTime;
    private int m_giftsUntilAdGift;
    private bool m_pauseLifeTime;
    private GameplayGiftDefinition? m_interrupted;

    public GameplayGift? CurrentGift { get; private set; }

    /// <summary>What claimed gifts still do, and for how many seconds.</summary>
    internal static IEnumerable<GiftBuffSave> RunningBuffs => Buffs.GetActiveBuffs()
        .Where(static buff => Definitions.Exists(gift => gift.IsBuffGift && gift.RewardID == buff.ID))
        .Select(static buff => new GiftBuffSave(buff.ID, buff.CurrentDuration));

    private static BuffManager Buffs => ClickerEngine.Instance!.BuffManager;

    private static List<GameplayGiftDefinition> Definitions => App.DefinitionManager.GetGameplayGiftDatabase().Definitions;

    private static bool AdIsAvailable => AdsManager.RewardedAdIsAvailable() || AdsManager.GetAdCost() is not null;

    /// <summary>Opens the gift; the cat waits meanwhile.</summary>
    public void OnGiftPressed()
    {
        if (CurrentGift is not { HasBeenClaimed: false } gift)
            return;
        m_pauseLifeTime = true;
        App.GameEventManager.GameplayGiftPressed(gift);
    }

    public void GiftClaimed(bool isAdWatch)
    {
        if (CurrentGift is not { HasBeenClaimed: false } gift)
            return;
        m_hasClaimedAGift = true;
        if (!isAdWatch || !gift.Definition.IsAdGift)
            RewardTheGift();
        else if (!RewardedBreak.Watch("GiftCat", RewardedAdsResult))
            GiftDismissed();
    }

    public void GiftDismissed()
    {
        if (CurrentGift is not { HasBeenClaimed: false } gift)
            return;
        m_giftsUntilAdGift = c_giftsBetweenAdGifts;
        gift.ClaimGift();
        m_pauseLifeTime = false;
        App.GameEventManager.GameplayGiftDismissed(gift);
    }

    /// <summary>The game closes the popup of the gift: pays coins and gems, and keeps any other gift for the next cat.</summary>
    public void GiftInterrupted()
    {
        if (CurrentGift is not { HasBeenClaimed: false, Definition: var definition })
            return;
        if (definition is { IsAdGift: false, IsBuffGift: false })
        {
            GiftClaimed(isAdWatch: false);
            return;
        }
        m_interrupted = definition;
        GiftDismissed();
    }

    public void ForceGiftToEnd()
    {
        if (CurrentGift is null)
            return;
        CurrentGift.ForceEndLifetime();
        UpdateLifeTime(0);
    }

    protected override void OnEnable()
    {
        m_nextGiftCountDownTime = DrawWait();
        m_giftsUntilAdGift = c_giftsBetweenAdGifts;
        CurrentGift = null;
        App.GameEventManager.OnModeChangeStarted += OnModeChangeStarted;
        foreach (var (id, seconds) in ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfileStore.GiftBuffs)
        {
            if (App.DefinitionManager.GetBuffDefinitionByID(id) is { } definition)
                Buffs.ApplyWithSpecificDuration(definition, seconds, 1);
        }
    }

    protected override void OnDisable() => App.GameEventManager.OnModeChangeStarted -= OnModeChangeStarted;

    protected override void OnUpdate()
    {
        if (App.GameStateManager.IsPaused || !FeatureUnlockManager.IsFeatureUnlocked(FeatureID.GameplayGift))
            return;
        if (CurrentGift is null && !App.GameStateManager.IsVersingBoss
            && ModeManager.Current != ModeType.DailyDonut)
        {
            m_nextGiftCountDownTime -= Stage.Time.Delta;
            if (m_nextGiftCountDownTime <= 0)
                SpawnGift();
        }
        UpdateLifeTime(Stage.Time.Delta);
    }

    private float DrawWait() => c_shortestWait + Stage.Random.NextSingle() * (c_longestWait - c_shortestWait);

    private void UpdateLifeTime(float seconds)
    {
        if (CurrentGift is not { } gift || m_pauseLifeTime)
            return;
        gift.UpdateGiftLifeTime(seconds);
        if (!gift.LifeTimeFinished())
            return;
        CurrentGift = null;
        App.GameEventManager.GameplayGiftTimeEnded(gift);
    }

    private void SpawnGift()
    {
        m_nextGiftCountDownTime = DrawWait();
        m_pauseLifeTime = false;
        var isAdGift = m_hasClaimedAGift && m_giftsUntilAdGift < 1 && AdIsAvailable;
        if ((m_interrupted ?? GetNextGiftDefinition(isAdGift)) is not { } definition)
            return;
        m_interrupted = null;
        CurrentGift = new GameplayGift(definition);
        App.GameEventManager.GameplayGiftSpawned(CurrentGift);
    }

    private GameplayGiftDefinition? GetNextGiftDefinition(bool isAdGift)
    {
        var trophies = WorldProgressionManager.Instance!.GetMainModeWorldProgression();
        using var scope = new ListPoolScope<GameplayGiftDefinition>();
        var candidates = scope.List;
        var weights = 0;
        foreach (var definition in Definitions)
        {
            if (definition.IsAdGift != isAdGift || definition.TrophyRequirement > trophies
                || (definition.IsBuffGift && !m_hasClaimedAGift))
                continue;
            candidates.Add(definition);
            weights += definition.Weight;
        }

        var drawn = Stage.Random.Next(weights);
        foreach (var definition in candidates)
        {
            drawn -= definition.Weight;
            if (drawn < 0)
                return definition;
        }
        EngineLog.Info("Couldn't Find a Gift Definition");
        return null;
    }

    private void RewardedAdsResult(AdsManager.ShowResult result)
    {
        if (result != AdsManager.ShowResult.Finished)
        {
            GiftDismissed();
            return;
        }
        CurrentGift?.Offer.Send(CountType.Conversion);
        RewardTheGift();
    }

    private void RewardTheGift()
    {
        if (CurrentGift is not { HasBeenClaimed: false } gift)
            return;
        var definition = gift.Definition;
        if (definition.IsBuffGift)
            Buffs.AddBuffID(definition.RewardID);
        else if (App.DefinitionManager.GetRewardByID(definition.RewardID) is { } reward)
            Pay(reward, definition.IsAdGift ? c_iconsOfAnAdGift : c_iconsOfABasicGift);
        m_giftsUntilAdGift = definition.IsAdGift ? c_giftsBetweenAdGifts : m_giftsUntilAdGift - 1;
        gift.ClaimGift();
        m_pauseLifeTime = false;
        App.GameEventManager.GameplayGiftClaimed(gift);
    }

    private static void Pay(RewardDefinition reward, int icons)
    {
        var soft = RewardUtil.GetSoftCurrencyRewardValue(reward);
        var (type, amount, source) = soft > 0
            ? (CurrencyType.Soft, soft, null)
            : (reward.GetPrimaryType(), reward.GetPrimaryCurrencyValue(realValue: false), (string?)"balloon_cat");
        App.GameEventManager.CurrencyEarned(
            type, amount, source, Vector3.Zero, overridePosition: false,
            CurrencyFlyingPositionConversionType.WorldSpaceToCanvas, useMaxIcons: true, icons);
    }

    private void OnModeChangeStarted(ModeType mode, ModeType previous, LimitedTimeEvent? lte)
    {
        if (mode != ModeType.MainMode)
            ForceGiftToEnd();
    }
}
