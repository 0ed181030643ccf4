using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>When a board is reset, and how many partitions it has.</summary>
public sealed record LeaderboardInfo(int? ResetSeconds, DateTime ResetUtcTime, DateTime ResetLocalTime, int? NumPartition)
{
    public static LeaderboardInfo? Create(Dictionary<string, object?> dataDictionary) => ConvertedValues.ReadOrNone(() =>
    {
        var time = dataDictionary.ToDateIfPresent("reset_time");
        return new LeaderboardInfo(
            dataDictionary.ToIntIfPresent("reset_seconds"),
            time ?? DateTime.MinValue,
            time?.ToLocalTime() ?? DateTime.MinValue,
            dataDictionary.ToIntIfPresent("num_partition"));
    });

    public override string ToString() => StringUtils.Format(
        "{0}: ResetSeconds={1}, ResetUtcTime={2}, ResetLocalTime={3}, NumPartition={4}",
        GetType().FullName, ResetSeconds, ResetUtcTime, ResetLocalTime, NumPartition);
}
