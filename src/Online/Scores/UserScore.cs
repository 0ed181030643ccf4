using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>A player's place on a board.</summary>
public sealed record UserScore(
    int UserId,
    string UserAlias,
    int Score,
    int? Rank,
    int? Partition,
    int? SubPartition,
    string? PublicUserState,
    string? ScoreMetadata)
{
    public static UserScore? Create(Dictionary<string, object?> dataDictionary) =>
        ConvertedValues.ReadOrNone(() => new UserScore(
            dataDictionary.ToInt("user_id"),
            dataDictionary.ToText("alias"),
            dataDictionary.ToInt("score"),
            dataDictionary.ToIntIfPresent("rank"),
            dataDictionary.ToIntIfPresent("partition"),
            dataDictionary.ToIntIfPresent("sub_partition"),
            dataDictionary.ToTextIfPresent("public_state"),
            dataDictionary.ToTextIfPresent("score_metadata")));

    public override string ToString() => StringUtils.Format(
        "{0}: UserId={1}, UserAlias={2}, Score={3}, Rank={4}, Partition={5}, SubPartition={6}, PublicUserState={7}, "
        + "ScoreMetadata={8}",
        GetType().FullName, UserId, UserAlias, Score, Rank, Partition, SubPartition, PublicUserState, ScoreMetadata);
}
