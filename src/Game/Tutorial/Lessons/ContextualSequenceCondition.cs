using System.Text.Json.Serialization;

namespace CrumbClub.Game.Tutorial;

/// <summary>Whether a lesson is of use to the player now.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "type")]
[JsonDerivedType(typeof(ContextualSequenceConditionLevelUp), nameof(ContextualSequenceConditionLevelUp))]
[JsonDerivedType(typeof(ContextualSequenceConditionTrophyRange), nameof(ContextualSequenceConditionTrophyRange))]
public abstract class ContextualSequenceCondition
{
    public abstract bool CheckCondition();
}
