using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>What became of a score on a board.</summary>
public sealed record SubmissionResult(
    string LeaderboardName, int Rank, bool IsHighScore, int Score, int? Partition, int? SubPartition)
{
    public static SubmissionResult? Create(Dictionary<string, object?> dataDictionary) =>
        ConvertedValues.ReadOrNone(() => new SubmissionResult(
            dataDictionary.ToText("name"),
            dataDictionary.ToInt("rank"),
            dataDictionary.ToBool("highscore"),
            dataDictionary.ToInt("score"),
            dataDictionary.ToInt("partition"),
            dataDictionary.ToIntIfPresent("sub_partition")));

    public override string ToString() => StringUtils.Format(
        "{0}: LeaderboardName={1}, Rank={2}, IsHighScore={3}, Score={4}, Partition={5}, SubPartition={6}",
        GetType().FullName, LeaderboardName, Rank, IsHighScore, Score, Partition, SubPartition);
}
