namespace CrumbClub.Play;

/// <summary>How often a player comes, and for how long.</summary>
internal sealed record Habits(string Name, int SessionsPerDay, double MinutesPerSession)
{
    private const double c_hoursAwake = 15;

    public static IReadOnlyList<Habits> All { get; } =
    [
        new("Mia", SessionsPerDay: 2, MinutesPerSession: 3),
        new("Tom", SessionsPerDay: 4, MinutesPerSession: 6),
        new("Ada", SessionsPerDay: 8, MinutesPerSession: 12),
    ];

    /// <summary>Sessions are spread over the day; after the last comes the night.</summary>
    public double SecondsUntilNext(int session) =>
        3600 * (session == SessionsPerDay - 1 ? 24 - c_hoursAwake : c_hoursAwake / (SessionsPerDay - 1)) - 60 * MinutesPerSession;
}
