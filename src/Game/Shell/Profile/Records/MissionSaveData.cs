namespace CrumbClub.Game.Shell;

/// <summary>How far a mission has come.</summary>
public sealed record MissionSaveData(string? ID, double CurrentValue, bool MissionRewardClaimed);
