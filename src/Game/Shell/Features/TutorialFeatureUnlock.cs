using System.Text.Json.Serialization;

namespace CrumbClub.Game.Shell;

/// <summary>When a feature is teased and when it opens.</summary>
public sealed class TutorialFeatureUnlock
{
    [JsonPropertyName("ID")]
    public FeatureID ID { get; init; }

    /// <summary>The number of trophies at which it opens.</summary>
    [JsonPropertyName("WorldProgression")]
    public double WorldProgression { get; init; }

    /// <summary>The plates to finish after that trophy until it opens; 0 opens it at once.</summary>
    [JsonPropertyName("NodeProgression")]
    public double NodeProgression { get; init; }

    /// <summary>The number of trophies from which it is teased.</summary>
    [JsonPropertyName("CarrotThreshold")]
    public double CarrotThreshold { get; init; }
}
