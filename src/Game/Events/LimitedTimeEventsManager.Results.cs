using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Events;

// Pays the prizes of a party that has ended, once only.
public sealed partial class LimitedTimeEventsManager
{
    private const int c_piecesPerStarLevel = 4;

    /// <summary>When the player was last at each party that was paid.</summary>
    private const string c_paid = "party:paid";

    private Sequence? m_results;

    /// <summary>A party ended while the game ran, and the player hasn't seen the results yet.</summary>
    public bool HasEndedWhileInApp { get; private set; }

    private static ClickerProfileEvents? Record => ProfileManager.Instance?.PlayerProfile.ClickerProfileEvents;

    /// <summary>
    /// Whether the player has been at the party that runs now. Parties come back, so what was saved before this one began
    /// belongs to an earlier one.
    /// </summary>
    public bool LastSavedEventIsCurrentEvent() => CurrentEvent is { } happening
        && Record is { } record
        && record.CurrentEventID == happening.ID
        && record.LastSaveTimeSeconds >= happening.Schedule.StartTimeEpoch;

    /// <summary>Whether the party that runs now goes on from the saved progress, or begins anew for the player.</summary>
    public bool GoesOnFromSave() => LastSavedEventIsCurrentEvent() && Record!.HasClaimedEventRewards == IsPaid(CurrentEvent!);

    /// <summary>Resets the saved progress of a party that the player hasn't joined before.</summary>
    public void BeginAnewIfDue(LimitedTimeEvent happening)
    {
        var profile = ProfileManager.Instance!;
        var record = profile.PlayerProfile.ClickerProfileEvents;
        if (GoesOnFromSave())
            return;
        record.SetEventToPrevious(happening.ID);
        profile.Wallet.SetCurrency(CurrencyType.EventSoft, 0, save: false, updateUI: false);
        record.HasClaimedEventRewards = IsPaid(happening);
        record.LastSaveDateTime = Stage.Clock.UtcNow;
    }

    /// <summary>Opens the results of a party that has ended, if its prizes are unpaid, and finishes once their screen has loaded.</summary>
    public IEnumerator ResultsSequence(bool checkCurrentEventIsActive, bool checkHasRefreshedOnlineEvents)
    {
        // The lesson may be waiting for the change of modes that runs this sequence, so don't wait for the lesson here.
        if (TutorialManager.IsInSequence)
        {
            ShowResultsAtHome();
            yield break;
        }

        if ((checkHasRefreshedOnlineEvents && !m_onlineEventRefreshed)
            || CheckForEventRewards(checkCurrentEventIsActive) is null)
        {
            HasEndedWhileInApp = false;
            yield break;
        }

        var screens = SceneStateManager.Instance;
        screens?.Load(SceneName.LimitedTimeEventResults);
        yield return Wait.While(() => screens is { IsLoadingOrUnloadingScene: true });
    }

    /// <summary>The party that has ended with unpaid prizes; null for none.</summary>
    public LimitedTimeEventDefinition? CheckForEventRewards(bool checkCurrentEventIsActive)
    {
        if (!HasEndedWhileInApp
            && ((checkCurrentEventIsActive && CurrentEvent?.IsActive(Stage.Clock.UtcNow) == true)
                || LastSavedEventIsCurrentEvent() || IsLastSavedEventToCome()))
            return null;
        return FindUnpaid();
    }

    /// <summary>Pays the outfit, the sticker and whatever the player has won but not fetched, except the party's coins.</summary>
    public void ClaimEventReward(LimitedTimeEventDefinition eventDefinition)
    {
        var record = Record!;
        if (record.HasClaimedEventRewards)
            return;
        if (eventDefinition.Outfit is not { } outfit)
        {
            EngineLog.Error("rewardItem Null");
            return;
        }

        var profile = ProfileManager.Instance!;
        using (profile.HoldSaves())
        {
            var progress = record.EventProgression;
            var earned = GetEarnedProgressionIndex(progress.WorldProgression, eventDefinition, false);
            App.GameEventManager.LimitedTimeEventRewarded(eventDefinition, outfit, earned);
            record.HasClaimedEventRewards = true;
            DefaultSave.Instance.GetDictionary(c_paid, createIfDoesntExist: true)!.SetDouble(eventDefinition.ID, record.LastSaveTimeSeconds);
            while (EventPrizes.FindNext(eventDefinition, progress, progress.WorldProgression) is { } prizes)
                prizes.WithoutCoins().Claim(progress, instant: true);
            var won = eventDefinition.RewardsDefinitions.GetRange(0, earned + 1);
            PayPieces(won.Count(static reward => reward.IsRewardAnOutfit), eventDefinition.StarLevels);
            PayPieces(won.Count(static reward => reward.IsSubsRewardAnOutfit), eventDefinition.StarLevelsSubs);
            LimitedTimeEventStickerManager.GainSticker(
                eventDefinition.StickerID, GetCurrentStickerProgressionIndex(record, eventDefinition));
            ProfileManager.SaveProfile(instant: true);
            HasEndedWhileInApp = false;
        }

        void PayPieces(int count, List<int> starLevels)
        {
            var pieces = outfit.RequiredItemIDs;
            for (var i = 0; i < count && pieces.Count > 0; i++)
                ClaimItemId(pieces[i % pieces.Count], eventDefinition, starLevels[i / c_piecesPerStarLevel]);
        }
    }

    /// <summary>Pays the prizes of a party to which the player never returned, before the next one replaces it in the save.</summary>
    public void ClaimForgottenRewards()
    {
        HasEndedWhileInApp = false;
        if (!LastSavedEventIsCurrentEvent() && FindUnpaid() is { } forgotten)
            ClaimEventReward(forgotten);
    }

    private static LimitedTimeEventDefinition? FindUnpaid() => Record is { HasClaimedEventRewards: false } record
        ? App.DefinitionManager.GetLimitedTimeEventDefinitionDatabase().GetDefinitionByID(record.CurrentEventID)
        : null;

    /// <summary>The party was paid already: it ended by a calendar that was ahead, and now goes on.</summary>
    private static bool IsPaid(LimitedTimeEvent happening)
    {
        var lastVisit = DefaultSave.Instance.GetDictionary(c_paid)?.GetDouble(happening.ID, 0) ?? 0;
        return happening.IsActive(UtilTime.ConvertFromEpochSeconds(lastVisit));
    }

    /// <summary>The player's last party begins in the future: the device's clock was set back, and the party isn't over.</summary>
    private bool IsLastSavedEventToCome()
    {
        if (Record is not { } record)
            return false;
        var toCome = new List<LimitedTimeEventSheduleDefinition>();
        LimitedTimeEventScheduler.TryGetNextEventsByTime(Stage.Clock.UtcNow, int.MaxValue, toCome);
        return toCome.Exists(schedule => schedule.LimitedTimeEventDefinitionID == record.CurrentEventID
            && record.LastSaveTimeSeconds >= schedule.StartTimeEpoch);
    }

    private static void ClaimItemId(string itemID, LimitedTimeEventDefinition forEventDefinition, int starLevel)
    {
        var reward = RewardDefinition.CreateItemReward($"{forEventDefinition.ID}_{itemID}", itemID, starLevel);
        var wallet = ProfileManager.Instance!.Wallet;
        wallet.AddPendingReward(reward);
        wallet.ClaimPendingReward(reward, instant: true);
    }

    /// <summary>Shows results once the player is in the main mode, with no lesson running and no other screen open.</summary>
    internal void ShowResultsAtHome()
    {
        if (m_results is not { IsRunning: true })
            m_results = StartSequence(WaitAndShow());

        IEnumerator WaitAndShow()
        {
            // While the game starts, it may first show what the cats earned in the player's absence.
            yield return Wait.Until(static () => App.Instance is not { IsBooting: true } && App.GameStateManager.IsPlaying
                && ModeManager.Current == ModeType.MainMode
                && ModeManager.Instance is not { IsChangingModes: true }
                && !TutorialManager.IsInSequence
                && SceneStateManager.Instance is null or { IsLoadingInitialScenes: false, AllClosableScreensClosed: true });
            yield return ResultsSequence(
                checkCurrentEventIsActive: false, checkHasRefreshedOnlineEvents: !HasEndedWhileInApp);
        }
    }
}
