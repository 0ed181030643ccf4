namespace CrumbClub.Game.Events;

/// <summary>One day's missions and prize wheel, as saved.</summary>
public sealed record DailyEventSaveData(
    string? ID,
    double StartTimeSeconds,
    double EndTimeSeconds,
    List<MissionSaveData>? Missions,
    List<string>? DailySpinRewards) : ISavedDay;
