using System.Text.Json.Serialization;

namespace CrumbClub.Game.Events;

/// <summary>What an event adds to the bowls.</summary>
public sealed class GachaEventDefinition
{
    private const double c_mostStars = 100;

    [JsonPropertyName("GachaID")]
    public string GachaID { get; init; } = "";

    /// <summary>Draws after which fixed chances rise.</summary>
    [JsonPropertyName("GachaCountUntilOddsIncrease")]
    public int GachaCountUntilOddsIncrease { get; init; }

    [JsonPropertyName("OddsIncreaseAmount")]
    public float OddsIncreaseAmount { get; init; }

    [JsonPropertyName("EventEntries")]
    public List<GachaEntryDefinition> EventEntries { get; init; } = [];

    /// <summary>Whether its chances and stars make sense.</summary>
    public bool IsSound() => OddsIncreaseAmount is >= 0 and <= 1
        && EventEntries.TrueForAll(static entry => entry.SetPercentageOdds is >= 0 and <= 1
            && entry.OddsWeighting is >= 0 and < float.PositiveInfinity
            && entry.StarLevel is >= 0 and <= c_mostStars);
}
