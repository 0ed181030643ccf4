using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

/// <summary>A step on the track of a party, with its two prizes.</summary>
internal sealed record PrizeSlot(
    EventProgressionRewardIconUI IconUi,
    EventProgressionRewardIconUI SubsIconUi,
    SceneObject RewardThresholdPlate,
    GameText RewardThresholdText,
    SceneObject RewardThresholdTick);
