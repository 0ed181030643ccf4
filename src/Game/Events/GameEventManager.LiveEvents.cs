using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<LimitedTimeEvent?>? OnLimitedTimeEventStarted;
    public void LimitedTimeEventStarted(LimitedTimeEvent? lte) => OnLimitedTimeEventStarted.Tell(lte);

    public event Action<LimitedTimeEventFlashEvent>? OnLimitedTimeEventFlashEventStarted;
    public void LimitedTimeEventFlashEventStarted(LimitedTimeEventFlashEvent lte) =>
        OnLimitedTimeEventFlashEventStarted.Tell(lte);

    public event Action<LimitedTimeEventFlashEvent>? OnLimitedTimeEventFlashEventEnded;
    public void LimitedTimeEventFlashEventEnded(LimitedTimeEventFlashEvent lte) =>
        OnLimitedTimeEventFlashEventEnded.Tell(lte);

    public event Action<LimitedTimeEvent?>? OnLimitedTimeEventEnded;
    public void LimitedTimeEventEnded(LimitedTimeEvent? lte) => OnLimitedTimeEventEnded.Tell(lte);

    public event Action<LimitedTimeEvent?>? OnCurrentLimitedTimeEventEnded;
    public void CurrentLimitedTimeEventEnded(LimitedTimeEvent? lte) => OnCurrentLimitedTimeEventEnded.Tell(lte);

    public event Action<LimitedTimeEventGachaEvent>? OnCurrentGachaEventStarted;
    public void CurrentGachaEventStarted(LimitedTimeEventGachaEvent lte) => OnCurrentGachaEventStarted.Tell(lte);

    public event Action<LimitedTimeEventGachaEvent>? OnCurrentGachaEventEnded;
    public void CurrentGachaEventEnded(LimitedTimeEventGachaEvent lte) => OnCurrentGachaEventEnded.Tell(lte);

    public event Action<DailyDonutEvent>? OnDailyDonutEventGameTimeUpdated;
    public void DailyDonutEventGameTimeUpdated(DailyDonutEvent dailyDonutEvent) =>
        OnDailyDonutEventGameTimeUpdated.Tell(dailyDonutEvent);

    public event Action<DailyDonutEvent>? OnDailyDonutEventGameTimeEnded;
    public void DailyDonutEventGameTimeEnded(DailyDonutEvent dailyDonutEvent) =>
        OnDailyDonutEventGameTimeEnded.Tell(dailyDonutEvent);

    public event Action? OnDailyDonutEventForceGameEnded;
    public void DailyDonutEventForceGameEnded() => OnDailyDonutEventForceGameEnded.Tell();

    public event Action<DailyDonutEvent>? OnDailyDonutAttemptConsumed;
    public void DailyDonutAttemptConsumed(DailyDonutEvent dailyDonutEvent) =>
        OnDailyDonutAttemptConsumed.Tell(dailyDonutEvent);

    public event Action<double>? OnDailyDonutsCurrencyGained;
    public void DailyDonutsCurrencyGained(double value) => OnDailyDonutsCurrencyGained.Tell(value);

    public event Action<LimitedTimeEventDefinition, ItemFanDefinition, int>? OnLimitedTimeEventRewarded;
    public void LimitedTimeEventRewarded(
        LimitedTimeEventDefinition eventDefinition,
        ItemFanDefinition rewardItem,
        int progressionIndex) =>
        OnLimitedTimeEventRewarded.Tell(eventDefinition, rewardItem, progressionIndex);

    public event Action<Mission>? OnMissionCompleted;
    public void MissionCompleted(Mission mission) => OnMissionCompleted.Tell(mission);

    public event Action<Mission>? OnMissionClaimed;
    public void MissionClaimed(Mission mission) => OnMissionClaimed.Tell(mission);

    public event Action<LimitedTimeEventSticker>? OnStickerGained;
    public void StickerGained(LimitedTimeEventSticker sticker) => OnStickerGained.Tell(sticker);

    public event Action<LimitedTimeEventSticker>? OnStickerLeveled;
    public void StickerLeveled(LimitedTimeEventSticker sticker) => OnStickerLeveled.Tell(sticker);
}
