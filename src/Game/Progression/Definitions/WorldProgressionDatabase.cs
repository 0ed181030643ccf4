using System.Text.Json.Serialization;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The worlds; the first one is the main game.</summary>
public sealed class WorldProgressionDatabase : NamedDatabase<WorldProgressionDefinition>
{
    [JsonPropertyName("Version")]
    public int Version { get; init; }

    /// <summary>The world of the main game, or none when the table is empty.</summary>
    public WorldProgressionDefinition? GetBaseWorldDefinition() => Definitions.FirstOrDefault();
}
