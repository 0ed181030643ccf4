/*
 * Holds the powers of the current mode, sells unlocks and levels for the soft currency and counts
 * down cooldowns. LoadSkills fills the list from the main or the event profile, first in the
 * constructor and again whenever the game moves between these two modes. Each load makes new Skill
 * objects, so references taken earlier go stale. Changes are announced on the event bus, and
 * CleanUp must be called to end the manager's own subscriptions.
 */
using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>The player's six powers: buys, raises and rests them.</summary>
public sealed class SkillsManager
{
    /// <summary>
    /// The index is a power's place: it pairs saved entries with definitions, and an event's
    /// SkillsOrder refers to it.
    /// </summary>
    private static readonly string[] s_skillIDs = ["Skill_1", "Skill_2", "Skill_3", "Skill_4", "Skill_5", "Skill_6"];

    private readonly GameEventManager m_bus = App.GameEventManager;
    private readonly List<Skill> m_skills = [];

    public SkillsManager()
    {
        LoadSkills(ModeType.MainMode);
        m_bus.OnResetAllSkills += ResetSkillCooldowns;
        m_bus.OnModeChangeStarted += OnModeChangeLoadStarted;
    }

    public List<Skill> Skills => m_skills;

    public List<Skill> SkillsOnCooldown => m_skills.FindAll(skill => skill.IsCounting);

    public Skill? GetskillByID(string id) => m_skills.Find(skill => skill.Definition.ID == id);

    public void LoadSkills(ModeType mode)
    {
        // Only the old Skill object knows its active buff, so the buff has to be removed before
        // the list is cleared. Otherwise it would carry over into the other mode.
        foreach (var skill in m_skills)
            skill.Reset();
        m_skills.Clear();

        var profile = ProfileManager.Instance!.PlayerProfile;
        var saved = mode == ModeType.EventMode
            ? profile.ClickerProfileEvents.ClickerPlayerProfileSkills.Skills
            : profile.ClickerPlayerProfileSkills.Skills;
        var definitions = DefinitionsFor(mode);
        for (var i = 0; i < definitions.Count; i++)
        {
            // A power that a save names but the game no longer knows falls back to the one of that place.
            m_skills.Add(i < saved.Count
                ? new Skill(
                    App.DefinitionManager.GetBuffDefinitionByID(saved[i].DefinitionID) ?? definitions[i],
                    Math.Max(0, saved[i].CurrentCooldown), saved[i].IsUnlocked, saved[i].Level)
                : new Skill(definitions[i], 0, false, 1));
        }
    }

    public void UseSkill(Skill? skill) => skill?.TryUseSkill(true);

    /// <summary>Whether the player's cat is ready to learn the power.</summary>
    public static bool IsWaitingToBeUnlocked(Skill skill) =>
        !skill.IsUnlocked && ClickerEngine.Instance!.BaseClickerGenerator.Level >= skill.Definition.UnlockLevelByMode;

    public bool UnlockSkill(Skill skill)
    {
        // The order of the tests matters: money is spent only after the level check has passed,
        // and nothing changes unless the payment succeeds.
        if (!IsWaitingToBeUnlocked(skill) || !Spend(skill, skill.GetUnlockCost()))
            return false;
        skill.Unlock();
        m_bus.SkillUnlocked(skill);
        // Saving and the wallet update wait until the skill has changed, so the save holds both
        // payment and result, and wallet listeners already find the new price.
        FinishPurchase();
        return true;
    }

    public bool LevelSkill(Skill skill)
    {
        if (!skill.IsUnlocked || !Spend(skill, skill.GetLevelUpCost()))
            return false;
        skill.IncreaseLevel();
        m_bus.SkillLevelIncreased(skill);
        FinishPurchase();
        return true;
    }

    /// <summary>Lets time pass for the powers that rest.</summary>
    public void UpdateSkillsCooldowns(double time)
    {
        foreach (var skill in m_skills)
        {
            // A power that is locked, rested or still working is skipped. With 10 seconds left, a
            // step of 4 announces 6, and a step of 15 announces 0, after which the power no longer
            // counts.
            if (skill.IsCounting)
                m_bus.SkillCooldownUpdated(skill, skill.UpdateCooldown(time));
        }
    }

    /// <summary>A clock set back must not make any power rest longer.</summary>
    public void OnAppResumedTime(TimeSpan timeAway) => UpdateSkillsCooldowns(Math.Max(0, timeAway.TotalSeconds));

    public void CleanUp()
    {
        m_bus.OnResetAllSkills -= ResetSkillCooldowns;
        m_bus.OnModeChangeStarted -= OnModeChangeLoadStarted;
    }

    private static bool Spend(Skill skill, double cost) => ProfileManager.Instance!.Wallet.SpendCurrency(
        CurrencyType.Soft, cost, skill.Definition.ID, save: false, updateUI: false, trackSpend: true);

    private static void FinishPurchase()
    {
        ProfileManager.SaveProfile(true);
        ProfileManager.Instance!.Wallet.UpdateCurrency(CurrencyType.Soft);
    }

    /// <summary>A party has its own order of the powers, while each place keeps its unlock level.</summary>
    private static List<BuffDefinition> DefinitionsFor(ModeType mode)
    {
        // Stays null in the main mode, and also when no event or order is known; the places then
        // keep their usual powers.
        var order = mode == ModeType.EventMode
            ? LimitedTimeEventsManager.Instance?.CurrentEvent?.Definition?.SkillsOrder
            : null;
        var definitions = new List<BuffDefinition>();
        for (var i = 0; i < s_skillIDs.Length; i++)
        {
            var ofPlace = App.DefinitionManager.GetBuffDefinitionByID(s_skillIDs[i])!;
            if (order is null)
            {
                definitions.Add(ofPlace);
                continue;
            }
            // Each entry of the order is an index from 0 into s_skillIDs, and there must be one
            // for every place. If order[0] is 3, the first place gets Skill_4 with the unlock
            // level of Skill_1.
            var definition = App.DefinitionManager.GetBuffDefinitionByID(s_skillIDs[order[i]])!;
            // Written to the shared definition, but in a field of its own: UnlockLevel stays
            // intact for the places that still have to read it.
            definition.UnlockLevelEvents = ofPlace.UnlockLevel;
            definitions.Add(definition);
        }
        return definitions;
    }

    private void ResetSkillCooldowns()
    {
        foreach (var skill in m_skills)
        {
            // A power whose buff is still running doesn't count yet, so it keeps its cooldown.
            if (!skill.IsCounting)
                continue;
            skill.ResetCooldown();
            m_bus.SkillCooldownUpdated(skill, 0);
        }
    }

    private void OnModeChangeLoadStarted(ModeType mode, ModeType previous, LimitedTimeEvent? lte)
    {
        // Only a move between main and event mode swaps the list; any other change leaves skills
        // and cooldowns alone.
        if ((mode, previous) is (ModeType.EventMode, ModeType.MainMode) or (ModeType.MainMode, ModeType.EventMode))
            LoadSkills(mode);
    }
}
