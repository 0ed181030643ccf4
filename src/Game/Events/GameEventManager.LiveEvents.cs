using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<LimitedTimeEvent?>? OnLimitedTimeEventStarted;
    public void LimitedTimeEventStarted(LimitedTimeEvent? lte) => OnLimitedTimeEventStarted?.Invoke(lte);

    public event Action<LimitedTimeEventFlashEvent>? OnLimitedTimeEventFlashEventStarted;
    public void LimitedTimeEventFlashEventStarted(LimitedTimeEventFlashEvent lte) =>
        OnLimitedTimeEventFlashEventStarted?.Invoke(lte);

    public event Action<LimitedTimeEventFlashEvent>? OnLimitedTimeEventFlashEventEnded;
    public void LimitedTimeEventFlashEventEnded(LimitedTimeEventFlashEvent lte) =>
        OnLimitedTimeEventFlashEventEnded?.Invoke(lte);

    public event Action<LimitedTimeEvent?>? OnLimitedTimeEventEnded;
    public void LimitedTimeEventEnded(LimitedTimeEvent? lte) => OnLimitedTimeEventEnded?.Invoke(lte);

    public event Action<LimitedTimeEvent?>? OnCurrentLimitedTimeEventEnded;
    public void CurrentLimitedTimeEventEnded(LimitedTimeEvent? lte) => OnCurrentLimitedTimeEventEnded?.Invoke(lte);

    public event Action<LimitedTimeEventGachaEvent>? OnCurrentGachaEventStarted;
    public void CurrentGachaEventStarted(LimitedTimeEventGachaEvent lte) => OnCurrentGachaEventStarted?.Invoke(lte);

    public event Action<LimitedTimeEventGachaEvent>? OnCurrentGachaEventEnded;
    public void CurrentGachaEventEnded(LimitedTimeEventGachaEvent lte) => OnCurrentGachaEventEnded?.Invoke(lte);

    public event Action<DailyDonutEvent>? OnDailyDonutEventGameTimeUpdated;
    public void DailyDonutEventGameTimeUpdated(DailyDonutEvent dailyDonutEvent) =>
        OnDailyDonutEventGameTimeUpdated?.Invoke(dailyDonutEvent);

    public event Action<DailyDonutEvent>? OnDailyDonutEventGameTimeEnded;
    public void DailyDonutEventGameTimeEnded(DailyDonutEvent dailyDonutEvent) =>
        OnDailyDonutEventGameTimeEnded?.Invoke(dailyDonutEvent);

    public event Action? OnDailyDonutEventForceGameEnded;
    public void DailyDonutEventForceGameEnded() => OnDailyDonutEventForceGameEnded.Tell();

    public event Action<DailyDonutEvent>? OnDailyDonutAttemptConsumed;
    public void DailyDonutAttemptConsumed(DailyDonutEvent dailyDonutEvent) =>
        OnDailyDonutAttemptConsumed?.Invoke(dailyDonutEvent);

    public event Action<double>? OnDailyDonutsCurrencyGained;
    public void DailyDonutsCurrencyGained(double value) => OnDailyDonutsCurrencyGained?.Invoke(value);

    public event Action<LimitedTimeEventDefinition, ItemFanDefinition, int>? OnLimitedTimeEventRewarded;
    public void LimitedTimeEventRewarded(
        LimitedTimeEventDefinition eventDefinition,
        ItemFanDefinition rewardItem,
        int progressionIndex) =>
        OnLimitedTimeEventRewarded?.Invoke(eventDefinition, rewardItem, progressionIndex);

    public event Action<Mission>? OnMissionCompleted;
    public void MissionCompleted(Mission mission) => OnMissionCompleted?.Invoke(mission);

    public event Action<Mission>? OnMissionClaimed;
    public void MissionClaimed(Mission mission) => OnMissionClaimed?.Invoke(mission);

    public event Action<LimitedTimeEventSticker>? OnStickerGained;
    public void StickerGained(LimitedTimeEventSticker sticker) => OnStickerGained?.Invoke(sticker);

    public event Action<LimitedTimeEventSticker>? OnStickerLeveled;
    public void StickerLeveled(LimitedTimeEventSticker sticker) => OnStickerLeveled?.Invoke(sticker);
}
