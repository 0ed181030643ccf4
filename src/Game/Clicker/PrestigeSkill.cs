namespace CrumbClub.Game.Clicker;

/// <summary>A power bought with prestige currency.</summary>
public sealed class PrestigeSkill(BuffDefinition definition) : Skill(definition);
