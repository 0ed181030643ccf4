using System.Text.Json.Serialization;

namespace CrumbClub.Game.Shell;

/// <summary>Every price that has a name.</summary>
public sealed class CostDatabase : IndexedDatabase<CostDefinition>
{
    [JsonPropertyName("Version")]
    public int Version { get; init; }
}
