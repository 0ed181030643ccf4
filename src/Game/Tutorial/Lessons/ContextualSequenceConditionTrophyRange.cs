using System.Text.Json.Serialization;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>The player has a certain number of trophies, neither end included.</summary>
public sealed class ContextualSequenceConditionTrophyRange : ContextualSequenceCondition
{
    [JsonPropertyName("RequiredMode")]
    public ModeType RequiredMode { get; init; }

    [JsonPropertyName("AboveLevel")]
    public double AboveLevel { get; init; }

    [JsonPropertyName("BelowLevel")]
    public double BelowLevel { get; init; }

    public override bool CheckCondition() => ModeManager.Current == RequiredMode
        && WorldProgressionManager.Instance?.GetMainModeWorldProgression() is { } trophies
        && trophies > AboveLevel && trophies < BelowLevel;
}
