/*
 * Turns the JSON of a leaderboard answer into scores, reset time and partitions. The constructor
 * copies the response's status and stops there after a failure; otherwise it reads the entries,
 * then "meta", then the user's partition. Entries that lack a required value are left out without
 * an error, so the list can be shorter than the answer's.
 */
using System.Globalization;

namespace CrumbClub.Online.Deprecated.V1;

/// <summary>A board as the service showed it.</summary>
public sealed class LeaderboardReadResult
{
    private readonly List<LeaderboardScore> m_scores = [];

    public LeaderboardReadResult(IResponse<Error> response, Dictionary<string, object?> dataNode)
    {
        Error = response.Status;
        if (!response.IsSuccessful)
            return;
        foreach (var score in dataNode.Objects("leaderboard"))
            AddScore(score);
        if (dataNode.Object("meta") is { } meta)
            ReadReset(meta);
        UserPartition = Helpers.TryGetTypedValue<short>(dataNode, "user_partition", out var partition) ? partition : null;
    }

    /// <summary>The places that could be read.</summary>
    public IReadOnlyList<LeaderboardScore> Scores => m_scores;

    public ResponseStatus<Error>? Error { get; set; }

    /// <summary>When the board is reset, in the device's time.</summary>
    public DateTime ResetTime { get; set; } = DateTime.MaxValue;

    public long ResetSeconds { get; set; }

    public short? NumPartitions { get; set; }

    public bool IsExpired { get; set; }

    public short? UserPartition { get; set; }

    /// <summary>
    /// The reset values are set together or not at all: if either is unreadable, ResetTime stays at
    /// DateTime.MaxValue and IsExpired stays false. NumPartitions is read independently of them.
    /// </summary>
    private void ReadReset(Dictionary<string, object?> meta)
    {
        NumPartitions = meta.LowShort("num_partition");
        if (!Helpers.TryGetTypedValue<double>(meta, "reset_seconds", out var seconds)
            || !DateTime.TryParse(
                meta.Text("reset_time"), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time))
            return;
        // A time without a zone is read as UTC and converted to local time, so 12:00 becomes 14:00
        // on a device at UTC+2.
        ResetTime = time;
        // The cast drops the fraction: 0.9 seconds become 0, which counts as expired.
        ResetSeconds = (long)seconds;
        IsExpired = ResetSeconds <= 0;
    }

    /// <summary>
    /// User id, score, alias and rank are required; the other values may be null. A partition
    /// beyond the range of a short wraps, so 70000 becomes 4464.
    /// </summary>
    private void AddScore(Dictionary<string, object?> score)
    {
        if (Helpers.TryGetTypedValue<long>(score, "user_id", out var userId)
            && Helpers.TryGetTypedValue<long>(score, "score", out var value)
            && score.Text("alias") is { } alias
            && Helpers.TryGetTypedValue<long>(score, "rank", out var rank))
        {
            // Here only a whole number counts, not 12.0.
            short? partition = score.GetValueOrDefault("partition") is long number ? unchecked((short)number) : null;
            m_scores.Add(new LeaderboardScore(
                userId, value, alias, rank, score.Text("public_state"), partition, score.Text("score_metadata")));
        }
    }
}
