namespace CrumbClub.Game.Progression;

/// <summary>What one fight asks for: so much food in so many seconds.</summary>
public sealed record BossDefinition(string ID, float BossTimeMax, double ProgressValueMax);
