/*
 * Carries the answer to a request for a player's ranked reward, together with the request's
 * status. It is filled in one go by CreateFromDataTree, which needs score, rank and reward and
 * otherwise leaves them all unset.
 */
namespace CrumbClub.Online;

/// <summary>The rank that a player reached in an event, and what it earns.</summary>
public sealed class RankedRewardResult
{
    public long Score { get; private init; }

    public long Rank { get; private init; }

    /// <summary>
    /// Null when the answer has no partition that fits a short; this doesn't make the result
    /// incomplete.
    /// </summary>
    public short? Partition { get; private init; }

    public string? ScoreMetaData { get; private init; }

    /// <summary>
    /// Check this for null before using Score or Rank: in an incomplete result those are 0 merely
    /// by default.
    /// </summary>
    public Reward? Reward { get; private init; }

    public ResponseStatus<Error>? RequestResult { get; private init; }

    /// <summary>Holds only the status when something else is missing.</summary>
    public static RankedRewardResult CreateFromDataTree(Dictionary<string, object?>? data, ResponseStatus<Error>? status) =>
        data is not null
        && Helpers.TryGetTypedValue<long>(data, "score", out var score)
        && Helpers.TryGetTypedValue<long>(data, "rank", out var rank)
        && data.Object("reward") is { } reward
            ? new RankedRewardResult
            {
                Score = score,
                Rank = rank,
                Reward = Reward.CreateFromDataTree(reward),
                Partition = Helpers.TryGetTypedValue<short>(data, "partition", out var partition) ? partition : null,
                ScoreMetaData = data.Text("meta"),
                RequestResult = status,
            }
            : new RankedRewardResult { RequestResult = status };
}
