namespace CrumbClub.Game.Progression;

/// <summary>What a gift still does, as saved.</summary>
/// <param name="ID">The buff's.</param>
/// <param name="Duration">Seconds left.</param>
public sealed record GiftBuffSave(string? ID, double Duration);
