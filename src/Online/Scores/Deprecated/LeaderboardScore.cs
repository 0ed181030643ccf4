/*
 * Holds one entry of a board, as LeaderboardReadResult.AddScore creates it from the answer. Rank
 * alone can be changed afterwards. Public state, partition and metadata may be null, because
 * AddScore also accepts entries without them.
 */
using CrumbClub.Core;

namespace CrumbClub.Online.Deprecated.V1;

/// <summary>A player's place on a board.</summary>
public sealed class LeaderboardScore(
    long userID, long score, string alias, long rank, string? publicUserState, short? partition, string? scoreMetaData)
{
    public long UserID { get; } = userID;

    public long Score { get; } = score;

    public long Rank { get; set; } = rank;

    public string Alias { get; } = alias;

    public string? PublicUserState { get; } = publicUserState;

    public short? Partition { get; } = partition;

    public string? ScoreMetaData { get; } = scoreMetaData;

    public override string ToString() => StringUtils.Format(
        "[LeaderboardScore: UserID={0}, Score={1}, Rank={2}, Alias={3}, PublicUserState={4}, Partition={5}, Meta={6}]",
        UserID, Score, Rank, Alias, PublicUserState, Partition, ScoreMetaData);
}
