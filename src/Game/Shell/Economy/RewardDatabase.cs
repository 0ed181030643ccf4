/*
 * Judges a named reward sound only when its currency amounts and star levels all lie within fixed
 * bounds.
 */
using System.Text.Json.Serialization;

namespace CrumbClub.Game.Shell;

/// <summary>Every reward that has a name.</summary>
public sealed class RewardDatabase : NamedDatabase<RewardDefinition>
{
    private const double c_most = 1e6;
    private const double c_mostStars = 100;

    [JsonPropertyName("VersionNumber")]
    public int VersionNumber { get; init; }

    /// <summary>
    /// An ItemStarLevel of -1 passes, as it leaves the stars to the piece.
    /// </summary>
    protected override bool IsSound(RewardDefinition definition) =>
        definition.Rewards.All(static reward => reward.Amount is >= 0 and <= c_most)
        && definition.ItemStarLevel is >= -1 and <= c_mostStars
        && definition.StickerLevel is >= 0 and <= c_mostStars;
}
