using System.Text.Json.Serialization;

namespace CrumbClub.Game.Shell;

/// <summary>Every reward that has a name.</summary>
public sealed class RewardDatabase : NamedDatabase<RewardDefinition>
{
    [JsonPropertyName("VersionNumber")]
    public int VersionNumber { get; init; }
}
