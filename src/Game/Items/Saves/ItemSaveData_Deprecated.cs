namespace CrumbClub.Game.Items;

/// <summary>An owned piece as old saves have it.</summary>
public sealed record ItemSaveData_Deprecated(string? ID, double Level, double StarLevel);
