using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<Buff>? OnBuffAdded;
    public void BuffAdded(Buff buff) => OnBuffAdded?.Invoke(buff);

    public event Action<Buff>? OnBuffRemoved;
    public void BuffRemoved(Buff buff) => OnBuffRemoved?.Invoke(buff);

    public event Action<Buff, double>? OnBuffDurationUpdated;
    public void BuffDurationUpdated(Buff buff, double remainingTime) =>
        OnBuffDurationUpdated?.Invoke(buff, remainingTime);

    public event Action<Skill, bool>? OnSkillApplied;
    public void SkillApplied(Skill skill, bool isPlayerSkill) => OnSkillApplied?.Invoke(skill, isPlayerSkill);

    public event Action<Skill>? OnSkillRemoved;
    public void SkillRemoved(Skill skill) => OnSkillRemoved?.Invoke(skill);

    public event Action<Skill, double>? OnSkillCooldownUpdated;
    public void SkillCooldownUpdated(Skill skill, double remainingTime) =>
        OnSkillCooldownUpdated?.Invoke(skill, remainingTime);

    public event Action<Skill>? OnSkillUnlocked;
    public void SkillUnlocked(Skill skill) => OnSkillUnlocked?.Invoke(skill);

    public event Action<PrestigeSkill>? OnPrestigeSkillUnlocked;
    public void PrestigeSkillUnlocked(PrestigeSkill skill) => OnPrestigeSkillUnlocked?.Invoke(skill);

    public event Action<Skill>? OnSkillLevelIncreased;
    public void SkillLevelIncreased(Skill skill) => OnSkillLevelIncreased?.Invoke(skill);

    public event Action<PrestigeSkill>? OnPrestigeSkillLevelIncreased;
    public void PrestigeSkillLevelIncreased(PrestigeSkill skill) => OnPrestigeSkillLevelIncreased?.Invoke(skill);

    public event Action? OnResetAllSkills;
    public void ResetAllSkills() => OnResetAllSkills?.Invoke();

    public event Action? OnPrestigeSequenceStart;
    public void PrestigeSequenceStart() => OnPrestigeSequenceStart?.Invoke();

    public event Action? OnPrestige;
    public void Prestige() => OnPrestige?.Invoke();

    public event Action? OnPrestigeSequenceEnd;
    public void PrestigeSequenceEnd() => OnPrestigeSequenceEnd?.Invoke();
}
