/*
 * Keeps the golden powers, sells them for the prestige currency and switches their effects on and
 * off together. The constructor rebuilds them from the profile and applies them. From then on
 * m_skillsApplied tells whether effects may run, and every purchase checks it through
 * RestAtParties. A purchase pays first, then changes the skill, announces it and saves.
 */
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The four golden powers. They are bought in order and work for good, except at parties.</summary>
public sealed class PrestigeSkillsManager
{
    /// <summary>
    /// The order here is the order of sale, so prestige_skill_4 comes second. Saved entries are
    /// matched by index too.
    /// </summary>
    private static readonly string[] s_skillIDs =
        ["prestige_skill_1", "prestige_skill_4", "prestige_skill_2", "prestige_skill_3"];

    private readonly List<PrestigeSkill> m_skills = [];
    private bool m_skillsApplied;

    public PrestigeSkillsManager()
    {
        var saved = ProfileManager.Instance!.PlayerProfile.ClickerPlayerProfilePrestigeSkills.Skills;
        for (var i = 0; i < s_skillIDs.Length; i++)
        {
            var ofPlace = App.DefinitionManager.GetBuffDefinitionByID(s_skillIDs[i])!;
            m_skills.Add(i < saved.Count
                ? new PrestigeSkill(
                    App.DefinitionManager.GetBuffDefinitionByID(saved[i].DefinitionID) ?? ofPlace,
                    saved[i].IsUnlocked, saved[i].Level)
                : new PrestigeSkill(ofPlace, false, 1));
        }
        // Locked skills are passed along as well, but TryUseSkill returns early for them.
        ApplyAllSkills();
    }

    public List<PrestigeSkill> Skills => m_skills;

    public List<PrestigeSkill> UnlockedSkills => m_skills.FindAll(skill => skill.IsUnlocked);

    public PrestigeSkill? GetNextSkill() => m_skills.Find(skill => !skill.IsUnlocked);

    public void UnlockSkill(PrestigeSkill? skill)
    {
        if (skill is null || skill.IsUnlocked || !Spend(skill, skill.GetUnlockCost()))
            return;
        skill.Unlock();
        RestAtParties(skill);
        App.GameEventManager.PrestigeSkillUnlocked(skill);
        ProfileManager.SaveProfile(true);
    }

    public void UnlockNextSkill() => UnlockSkill(GetNextSkill());

    public void LevelSkill(PrestigeSkill skill)
    {
        // The price follows the current level: with a multiplier of 5, level 1 costs 5, level 2
        // costs 10 and level 3 costs 3 * 2 * 5 = 30.
        if (!skill.IsUnlocked || !Spend(skill, skill.GetLevelUpCost()))
            return;
        // Raising the level removes and reapplies the effect, even while effects are off, so
        // RestAtParties has to follow.
        skill.IncreaseLevel();
        RestAtParties(skill);
        App.GameEventManager.PrestigeSkillLevelIncreased(skill);
        ProfileManager.SaveProfile(true);
    }

    public void ApplyAllSkills()
    {
        // Without this check a second call could add each buff again.
        if (m_skillsApplied)
            return;
        m_skillsApplied = true;
        foreach (var skill in m_skills)
            skill.ApplySkill();
    }

    public void RemoveAllSkills()
    {
        if (!m_skillsApplied)
            return;
        m_skillsApplied = false;
        foreach (var skill in UnlockedSkills)
            skill.RemoveSkill();
    }

    public void ResetAllSkills()
    {
        // Levels and unlocks survive a reset; only effects and cooldowns go. With the flag
        // cleared, ApplyAllSkills can start the effects again.
        m_skillsApplied = false;
        foreach (var skill in m_skills)
            skill.Reset();
    }

    /// <summary>Golden powers don't work at parties, so one bought there starts with the others after the party.</summary>
    private void RestAtParties(PrestigeSkill skill)
    {
        if (!m_skillsApplied)
            skill.RemoveSkill();
    }

    private static bool Spend(PrestigeSkill skill, double cost) => ProfileManager.Instance!.Wallet.SpendCurrency(
        CurrencyType.Prestige, cost, skill.Definition.ID, save: false, updateUI: true, trackSpend: true);
}
