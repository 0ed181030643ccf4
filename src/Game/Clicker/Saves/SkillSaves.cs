namespace CrumbClub.Game.Clicker;

internal static class SkillSaves
{
    public static void Replace(List<SkillSave> saves, IEnumerable<Skill> skills)
    {
        saves.Clear();
        saves.AddRange(skills.Select(skill
            => new SkillSave(skill.Definition.ID, skill.CurrentCooldown, skill.IsUnlocked, skill.Level)));
    }
}
