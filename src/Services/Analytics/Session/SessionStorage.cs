using CrumbClub.Core;

namespace CrumbClub.Services;

/// <summary>What is kept of a session when the game ends.</summary>
internal sealed class SessionStorage
{
    private const string c_value = "value";
    private const long c_none = -1;

    public DateTime? StartTime { get; init; }

    public DateTime? StopTime { get; init; }

    public DateTime? PreStartTime { get; init; }

    public DateTime? LastActiveDay { get; init; }

    public DateTime? CohortDate { get; init; }

    public string? SessionId { get; init; }

    public long SessionPlayDuration { get; init; }

    public int TotalSession { get; init; }

    public int ActiveDays { get; init; }

    public long LifetimePlayDuration { get; init; }

    /// <summary>Reads what was written; what isn't there or makes no sense is empty.</summary>
    public static SessionStorage Read(string? text)
    {
        var members = JSON.Deserialise(text) as Dictionary<string, object?> ?? [];
        return new SessionStorage
        {
            StartTime = Time(nameof(StartTime)),
            StopTime = Time(nameof(StopTime)),
            PreStartTime = Time(nameof(PreStartTime)),
            LastActiveDay = Time(nameof(LastActiveDay)),
            CohortDate = Time(nameof(CohortDate)),
            SessionId = members.GetValueOrDefault(nameof(SessionId)) as string,
            SessionPlayDuration = Number(nameof(SessionPlayDuration)),
            TotalSession = (int)Number(nameof(TotalSession)),
            ActiveDays = (int)Number(nameof(ActiveDays)),
            LifetimePlayDuration = Number(nameof(LifetimePlayDuration)),
        };

        long Number(string name) => members.GetValueOrDefault(name) as long? ?? 0;

        DateTime? Time(string name)
        {
            var value = (members.GetValueOrDefault(name) as Dictionary<string, object?>)?.GetValueOrDefault(c_value) as long?;
            return value is > 0 && value < DateTime.MaxValue.ToFileTimeUtc() ? DateTime.FromFileTimeUtc(value.Value) : null;
        }
    }

    public string Write() => JSON.Serialise(new Dictionary<string, object?>
    {
        [nameof(StartTime)] = Time(StartTime),
        [nameof(StopTime)] = Time(StopTime),
        [nameof(PreStartTime)] = Time(PreStartTime),
        [nameof(LastActiveDay)] = Time(LastActiveDay),
        [nameof(CohortDate)] = Time(CohortDate),
        [nameof(SessionId)] = SessionId,
        [nameof(SessionPlayDuration)] = SessionPlayDuration,
        [nameof(TotalSession)] = TotalSession,
        [nameof(ActiveDays)] = ActiveDays,
        [nameof(LifetimePlayDuration)] = LifetimePlayDuration,
    });

    private static Dictionary<string, object?> Time(DateTime? time) => new() { [c_value] = time?.ToFileTimeUtc() ?? c_none };
}
