using System.Text.Json.Serialization;
using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Tutorial;

/// <summary>The player's cat is below a certain level.</summary>
public sealed class ContextualSequenceConditionLevelUp : ContextualSequenceCondition
{
    [JsonPropertyName("BelowLevel")]
    public double BelowLevel { get; init; }

    public override bool CheckCondition() => ClickerEngine.Instance?.BaseClickerGenerator.Level < BelowLevel;
}
