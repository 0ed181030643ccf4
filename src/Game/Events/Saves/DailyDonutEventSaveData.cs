namespace CrumbClub.Game.Events;

/// <summary>The donut run of one day, as saved.</summary>
public sealed record DailyDonutEventSaveData(string? ID, double StartTimeSeconds, double EndTimeSeconds, int AttemptsRemaining)
    : ISavedDay;
