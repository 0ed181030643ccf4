using System.Text.Json.Serialization;

namespace CrumbClub.Game.Shell;

/// <summary>When a feature is teased and when it opens.</summary>
public sealed class TutorialFeatureUnlock
{
    [JsonPropertyName("ID")]
    public FeatureID ID { get; init; }

    /// <summary>The district in which it opens.</summary>
    [JsonPropertyName("WorldProgression")]
    public double WorldProgression { get; init; }

    /// <summary>The food item of that district at which it opens; 0 is the district's start.</summary>
    [JsonPropertyName("NodeProgression")]
    public double NodeProgression { get; init; }

    /// <summary>The district from which it is teased.</summary>
    [JsonPropertyName("CarrotThreshold")]
    public double CarrotThreshold { get; init; }
}
