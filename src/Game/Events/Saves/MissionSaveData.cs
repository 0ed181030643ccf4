namespace CrumbClub.Game.Events;

/// <summary>How far a mission has come.</summary>
public sealed record MissionSaveData(string? ID, double CurrentValue, bool MissionRewardClaimed);
