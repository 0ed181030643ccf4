/*
 * Gives each row the skill of the same index, then passes the rows on to the button manager, so
 * these already hold their skills when it starts.
 */
using CrumbClub.Engine;

namespace CrumbClub.Game.Clicker;

/// <summary>The page of the powers, with a row for each.</summary>
public sealed class SkillInfoUIManager : Component
{
    public SkillButtonUIManager SkillButtonUIManager { get; set; } = null!;

    public List<SkillInfoUI> SkillInfoUIs { get; } = [];

    public void Initialize()
    {
        var skills = ClickerEngine.Instance!.SkillsManager.Skills;
        // Stops at the shorter list; surplus rows stay without a skill.
        for (var i = 0; i < SkillInfoUIs.Count && i < skills.Count; i++)
            SkillInfoUIs[i].Initialize(skills[i]);
        SkillButtonUIManager.AddSkillButtons(SkillInfoUIs);
        SkillButtonUIManager.Initialize();
    }
}
