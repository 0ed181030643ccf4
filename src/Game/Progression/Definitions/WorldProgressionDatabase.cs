using System.Text.Json.Serialization;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The worlds; the first one is the main game.</summary>
public sealed class WorldProgressionDatabase : NamedDatabase<WorldProgressionDefinition>
{
    private const double c_mostPlates = 1000;
    private const double c_mostAtStart = 1e12;
    private const double c_mostGrowth = 100;

    [JsonPropertyName("Version")]
    public int Version { get; init; }

    /// <summary>The world of the main game, or none when the table is empty.</summary>
    public WorldProgressionDefinition? GetBaseWorldDefinition() => Definitions.FirstOrDefault();

    /// <summary>Each mode must find its own world.</summary>
    public override bool IsSound(RemoteConfigDatabase shipped)
    {
        var worlds = ((WorldProgressionDatabase)shipped).Definitions;
        return base.IsSound(shipped)
            && Definitions[0].ID == worlds[0].ID
            && worlds.TrueForAll(world => GetDefinitionByID(world.ID)!.ModeType == world.ModeType);
    }

    protected override bool IsSound(WorldProgressionDefinition definition) =>
        definition.NodesPerProgressionIndex is >= 1 and <= c_mostPlates
        && double.IsInteger(definition.NodesPerProgressionIndex)
        && definition.SubNodeMaxValueBase is >= 1 and <= c_mostAtStart
        && definition.SubNodeMaxValueGrowthRate is >= 1 and <= c_mostGrowth
        // A run of donuts is cut into pieces that grow.
        && (definition.SubNodeMaxValueGrowthRate > 1 || definition.ModeType != ModeType.DailyDonut)
        && definition.CurrencyBase is >= 1 and <= c_mostAtStart
        && definition.CurrencyGrowthRate is >= 1 and <= c_mostGrowth;
}
