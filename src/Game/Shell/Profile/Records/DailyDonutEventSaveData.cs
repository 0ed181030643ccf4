namespace CrumbClub.Game.Shell;

/// <summary>The donut run of one day, as saved.</summary>
public sealed record DailyDonutEventSaveData(string? ID, double StartTimeSeconds, double EndTimeSeconds, int AttemptsRemaining);
