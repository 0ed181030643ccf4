using System.Text.Json.Serialization;

namespace CrumbClub.Game.Tutorial;

/// <summary>A part of a lesson.</summary>
public sealed class TutorialStepSequenceSection
{
    [JsonPropertyName("Description")]
    public string Description { get; init; } = "";

    public List<TutorialStep> Sequence { get; init; } = [];
}
