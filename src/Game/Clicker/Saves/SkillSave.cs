namespace CrumbClub.Game.Clicker;

/// <summary>A power, as saved.</summary>
public sealed record SkillSave(string? DefinitionID, double CurrentCooldown, bool IsUnlocked, double Level);
