/*
 * Judges a named price sound only when its currency is a declared CurrencyType and its amount lies
 * from 0 to 1e6; NaN fails.
 */
using System.Text.Json.Serialization;

namespace CrumbClub.Game.Shell;

/// <summary>Every price that has a name.</summary>
public sealed class CostDatabase : IndexedDatabase<CostDefinition>
{
    private const double c_dearest = 1e6;

    [JsonPropertyName("Version")]
    public int Version { get; init; }

    protected override bool IsSound(CostDefinition definition) =>
        Enum.IsDefined(definition.CurrencyType) && definition.CurrencyValue is >= 0 and <= c_dearest;
}
