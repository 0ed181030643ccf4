namespace CrumbClub.Game.Items;

/// <summary>An owned outfit as old saves have it.</summary>
public sealed record ItemFanSaveData(string? ID, double Level, double StarLevel, bool IsUnlocked, List<string>? EquippedFanIDs);
