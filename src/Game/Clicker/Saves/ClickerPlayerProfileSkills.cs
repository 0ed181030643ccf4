namespace CrumbClub.Game.Clicker;

/// <summary>The player's powers, as saved.</summary>
public sealed class ClickerPlayerProfileSkills
{
    public List<SkillSave> Skills { get; set; } = [];

    public void PopulateData(IEnumerable<Skill> skills) => SkillSaves.Replace(Skills, skills);
}
