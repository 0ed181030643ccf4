using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Tutorial;

namespace CrumbClub.Game.Events;

// What a party that is over pays, once.
public sealed partial class LimitedTimeEventsManager
{
    private const int c_piecesPerStarLevel = 4;

    private Sequence? m_results;

    /// <summary>A party ended while the game ran, and its guest hasn't seen the results yet.</summary>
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

    /// <summary>Shows what a party has brought, and ends when nothing stands before it any more.</summary>
    public IEnumerator ResultsSequence(bool checkCurrentEventIsActive, bool checkHasRefreshedOnlineEvents)
    {
        // The lesson may itself wait for the way home, on which the results are asked for.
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

    /// <summary>The party that is over and still owes its guest something, or none.</summary>
    public LimitedTimeEventDefinition? CheckForEventRewards(bool checkCurrentEventIsActive)
    {
        if (!HasEndedWhileInApp
            && ((checkCurrentEventIsActive && CurrentEvent?.IsActive(Stage.Clock.UtcNow) == true)
                || LastSavedEventIsCurrentEvent() || IsLastSavedEventToCome()))
            return null;
        return FindUnpaid();
    }

    /// <summary>Pays the outfit, the sticker and whatever the player has won but not fetched.</summary>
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
            while (EventPrizes.FindNext(eventDefinition, progress, progress.WorldProgression) is { } prizes)
                prizes.Claim(progress, instant: true);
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

    /// <summary>Pays for a party that the player never came back to, before the next one takes its place in the save.</summary>
    public void ClaimForgottenRewards()
    {
        HasEndedWhileInApp = false;
        if (!LastSavedEventIsCurrentEvent() && FindUnpaid() is { } forgotten)
            ClaimEventReward(forgotten);
    }

    private static LimitedTimeEventDefinition? FindUnpaid() => Record is { HasClaimedEventRewards: false } record
        ? App.DefinitionManager.GetLimitedTimeEventDefinitionDatabase().GetDefinitionByID(record.CurrentEventID)
        : null;

    /// <summary>The player has been at a party that has yet to begin: the calendar is behind, and the party isn't over.</summary>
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

    /// <summary>Results never cover a donut race or a tower; they wait until the player is in the kitchen, and done with lessons and other news.</summary>
    internal void ShowResultsAtHome()
    {
        if (m_results is not { IsRunning: true })
            m_results = StartSequence(WaitAndShow());

        IEnumerator WaitAndShow()
        {
            // The start itself may have news of the time away.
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
