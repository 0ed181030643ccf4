/*
 * Reports changes to buffs and skills, and the steps of a prestige, through delegate fields that
 * the matching methods invoke directly. It keeps no buff, skill or timer, so a handler knows only
 * what the arguments tell it.
 */
using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public Action<Buff>? OnBuffAdded;
    public void BuffAdded(Buff buff) => OnBuffAdded?.Invoke(buff);

    public Action<Buff>? OnBuffRemoved;
    public void BuffRemoved(Buff buff) => OnBuffRemoved?.Invoke(buff);

    /// <summary>
    /// The remaining time is forwarded as given, with no clamping at zero.
    /// </summary>
    public Action<Buff, double>? OnBuffDurationUpdated;
    public void BuffDurationUpdated(Buff buff, double remainingTime) =>
        OnBuffDurationUpdated?.Invoke(buff, remainingTime);

    public Action<Skill, bool>? OnSkillApplied;
    public void SkillApplied(Skill skill, bool isPlayerSkill) => OnSkillApplied?.Invoke(skill, isPlayerSkill);

    /// <summary>
    /// Does not repeat the isPlayerSkill flag of OnSkillApplied, so a handler that needs it must
    /// remember it.
    /// </summary>
    public Action<Skill>? OnSkillRemoved;
    public void SkillRemoved(Skill skill) => OnSkillRemoved?.Invoke(skill);

    public Action<Skill, double>? OnSkillCooldownUpdated;
    public void SkillCooldownUpdated(Skill skill, double remainingTime) =>
        OnSkillCooldownUpdated?.Invoke(skill, remainingTime);

    public Action<Skill>? OnSkillUnlocked;
    public void SkillUnlocked(Skill skill) => OnSkillUnlocked?.Invoke(skill);

    /// <summary>
    /// Separate from OnSkillUnlocked because the payload is a PrestigeSkill; raising one does not
    /// raise the other.
    /// </summary>
    public Action<PrestigeSkill>? OnPrestigeSkillUnlocked;
    public void PrestigeSkillUnlocked(PrestigeSkill skill) => OnPrestigeSkillUnlocked?.Invoke(skill);

    public Action<Skill>? OnSkillLevelIncreased;
    public void SkillLevelIncreased(Skill skill) => OnSkillLevelIncreased?.Invoke(skill);

    public Action<PrestigeSkill>? OnPrestigeSkillLevelIncreased;
    public void PrestigeSkillLevelIncreased(PrestigeSkill skill) => OnPrestigeSkillLevelIncreased?.Invoke(skill);

    public Action? OnResetAllSkills;
    public void ResetAllSkills() => OnResetAllSkills?.Invoke();

    /// <summary>
    /// The start, prestige and end callbacks are independent, so the caller has to raise them in
    /// the right order.
    /// </summary>
    public Action? OnPrestigeSequenceStart;
    public void PrestigeSequenceStart() => OnPrestigeSequenceStart?.Invoke();

    public Action? OnPrestige;
    public void Prestige() => OnPrestige?.Invoke();

    public Action? OnPrestigeSequenceEnd;
    public void PrestigeSequenceEnd() => OnPrestigeSequenceEnd?.Invoke();
}
