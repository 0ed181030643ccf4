using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Keeps the buttons of the powers up to date.</summary>
public sealed class SkillButtonUIManager : Component
{
    private static readonly Dictionary<string, string> s_triggerSFX = new()
    {
        ["Skill_1"] = "cat/meow-happy",
        ["Skill_2"] = "food/swallow",
        ["Skill_3"] = "rewards/coin-sweep",
        ["Skill_4"] = "cat/meow",
        ["Skill_5"] = "ui/sparkle",
        ["Skill_6"] = "cat/purr",
    };

    public List<SkillButtonUI> SkillButtonUIs { get; } = [];

    private static List<Skill> Skills => ClickerEngine.Instance!.SkillsManager.Skills;

    public static string GetSkillSFXID(Skill skill) => s_triggerSFX.GetValueOrDefault(skill.Definition.ID, "");

    public void Initialize()
    {
        for (var i = 0; i < SkillButtonUIs.Count && i < Skills.Count; i++)
            SkillButtonUIs[i].Initialize(Skills[i], GetSkillSFXID(Skills[i]));
    }

    /// <summary>Looks after the buttons in these rows, and no others.</summary>
    public void AddSkillButtons(List<SkillInfoUI> rows)
    {
        SkillButtonUIs.Clear();
        foreach (var row in rows)
            SkillButtonUIs.Add(row.GetSkillButtonUI);
    }

    protected override void OnStart() => Initialize();

    protected override void OnEnable()
    {
        var bus = App.GameEventManager;
        bus.OnBuffDurationUpdated += OnBuffDurationUpdated;
        bus.OnSkillCooldownUpdated += OnSkillCooldownUpdated;
        bus.OnSkillUnlocked += OnSkillUnlocked;
        bus.OnSkillApplied += OnSkillApplied;
        bus.OnPrestige += Initialize;
        bus.OnModeChangeLoadFinished += OnModeChangeLoadFinished;
    }

    protected override void OnDisable()
    {
        var bus = App.GameEventManager;
        bus.OnBuffDurationUpdated -= OnBuffDurationUpdated;
        bus.OnSkillCooldownUpdated -= OnSkillCooldownUpdated;
        bus.OnSkillUnlocked -= OnSkillUnlocked;
        bus.OnSkillApplied -= OnSkillApplied;
        bus.OnPrestige -= Initialize;
        bus.OnModeChangeLoadFinished -= OnModeChangeLoadFinished;
    }

    private void OnBuffDurationUpdated(Buff buff, double remaining)
    {
        foreach (var button in SkillButtonUIs)
        {
            if (button.Skill?.Definition.ID == buff.ID)
                button.UpdateDuration(remaining, remaining / buff.StartingDuration);
        }
    }

    private void OnSkillCooldownUpdated(Skill skill, double remaining)
    {
        foreach (var button in SkillButtonUIs)
        {
            if (button.Skill?.Definition.ID == skill.Definition.ID)
                button.UpdateCooldown(remaining, remaining / skill.Definition.Cooldown);
        }
    }

    private void OnSkillUnlocked(Skill skill)
    {
        foreach (var button in SkillButtonUIs)
            button.UpdateUnlockedState(skill);
    }

    private void OnSkillApplied(Skill skill, bool isPlayerSkill)
    {
        foreach (var button in SkillButtonUIs)
        {
            if (ReferenceEquals(button.Skill, skill))
                button.SkillApplied();
        }
    }

    private void OnModeChangeLoadFinished(ModeType mode, ModeType previous)
    {
        if ((mode, previous) is (ModeType.MainMode, ModeType.EventMode) or (ModeType.EventMode, ModeType.MainMode))
            Initialize();
    }
}
