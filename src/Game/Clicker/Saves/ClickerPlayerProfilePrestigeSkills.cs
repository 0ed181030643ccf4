namespace CrumbClub.Game.Clicker;

/// <summary>The player's golden powers, as saved.</summary>
public sealed class ClickerPlayerProfilePrestigeSkills
{
    public List<SkillSave> Skills { get; set; } = [];

    public void PopulateData(IEnumerable<Skill> skills) => SkillSaves.Replace(Skills, skills);
}
