using System.Text.Json.Serialization;

namespace CrumbClub.Game.Events;

/// <summary>What a party pays at a number of trophies; "outfit" is the next piece of its outfit.</summary>
public sealed class LTERewardDefinition
{
    [JsonPropertyName("Threshold")]
    public double Threshold { get; init; }

    [JsonPropertyName("RewardId")]
    public string RewardId { get; init; } = "";

    [JsonPropertyName("SubsRewardId")]
    public string SubsRewardId { get; init; } = "";

    public bool IsRewardAnOutfit => LimitedTimeEventDefinition.IsOutfitID(RewardId);

    public bool IsSubsRewardAnOutfit => LimitedTimeEventDefinition.IsOutfitID(SubsRewardId);

    public bool HasOutfitReward => IsRewardAnOutfit || IsSubsRewardAnOutfit;

    public bool HasNonOutfitReward => !IsRewardAnOutfit || !IsSubsRewardAnOutfit;
}
