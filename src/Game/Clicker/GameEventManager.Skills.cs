using CrumbClub.Engine;
using CrumbClub.Game.Clicker;

namespace CrumbClub.Game.Shell;

public sealed partial class GameEventManager
{
    public event Action<Buff>? OnBuffAdded;
    public void BuffAdded(Buff buff) => OnBuffAdded.Tell(buff);

    public event Action<Buff>? OnBuffRemoved;
    public void BuffRemoved(Buff buff) => OnBuffRemoved.Tell(buff);

    public event Action<Buff, double>? OnBuffDurationUpdated;
    public void BuffDurationUpdated(Buff buff, double remainingTime) =>
        OnBuffDurationUpdated.Tell(buff, remainingTime);

    public event Action<Skill, bool>? OnSkillApplied;
    public void SkillApplied(Skill skill, bool isPlayerSkill) => OnSkillApplied.Tell(skill, isPlayerSkill);

    public event Action<Skill>? OnSkillRemoved;
    public void SkillRemoved(Skill skill) => OnSkillRemoved.Tell(skill);

    public event Action<Skill, double>? OnSkillCooldownUpdated;
    public void SkillCooldownUpdated(Skill skill, double remainingTime) =>
        OnSkillCooldownUpdated.Tell(skill, remainingTime);

    public event Action<Skill>? OnSkillUnlocked;
    public void SkillUnlocked(Skill skill) => OnSkillUnlocked.Tell(skill);

    public event Action<PrestigeSkill>? OnPrestigeSkillUnlocked;
    public void PrestigeSkillUnlocked(PrestigeSkill skill) => OnPrestigeSkillUnlocked.Tell(skill);

    public event Action<Skill>? OnSkillLevelIncreased;
    public void SkillLevelIncreased(Skill skill) => OnSkillLevelIncreased.Tell(skill);

    public event Action<PrestigeSkill>? OnPrestigeSkillLevelIncreased;
    public void PrestigeSkillLevelIncreased(PrestigeSkill skill) => OnPrestigeSkillLevelIncreased.Tell(skill);

    public event Action? OnResetAllSkills;
    public void ResetAllSkills() => OnResetAllSkills.Tell();

    public event Action? OnPrestigeSequenceStart;
    public void PrestigeSequenceStart() => OnPrestigeSequenceStart.Tell();

    public event Action? OnPrestige;
    public void Prestige() => OnPrestige.Tell();

    public event Action? OnPrestigeSequenceEnd;
    public void PrestigeSequenceEnd() => OnPrestigeSequenceEnd.Tell();
}
