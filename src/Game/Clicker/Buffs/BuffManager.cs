using CrumbClub.Core;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Every active buff. Buffs aren't saved: whoever adds one adds it again at the next start.</summary>
public sealed partial class BuffManager
{
    private readonly List<Buff> m_activeBuffs = [];

    public List<Buff> GetActiveBuffs() => m_activeBuffs;

    /// <summary>Buffs of one definition stack: each call adds another.</summary>
    public Buff? AddBuffDefinition(BuffDefinition? definition, double level)
    {
        if (definition is null)
            return null;
        var buff = new Buff(definition, level);
        m_activeBuffs.Add(buff);
        App.GameEventManager.BuffAdded(buff);
        return buff;
    }

    public Buff? AddBuffID(string buffID) =>
        AddBuffDefinition(App.DefinitionManager.GetBuffDefinitionByID(buffID), 1);

    public void AddBuffDefinitions(List<BuffDefinition?> definitions, List<Buff?> buffResults)
    {
        foreach (var definition in definitions)
            buffResults.Add(AddBuffDefinition(definition, 1));
    }

    public Buff? AddSkillBuff(Skill skill) => AddBuffDefinition(skill.Definition, skill.Level);

    public Buff? ApplyWithSpecificDuration(BuffDefinition definition, double duration, double level) =>
        duration <= 0 ? null : AddBuffDefinition(definition.WithDuration(duration), level);

    public void ReApplyWithExtendedDuration(ref Buff? buff, double durationExtension, double level)
    {
        if (buff is null)
            return;
        var left = buff.CurrentDuration;
        RemoveBuff(buff);
        buff = ApplyWithSpecificDuration(buff.Definition, left + durationExtension, level);
    }

    public void ReApplyWithReducedDuration(ref Buff? buff, double durationReduction, double level) =>
        ReApplyWithExtendedDuration(ref buff, -durationReduction, level);

    public void RemoveBuff(Buff? buff)
    {
        var index = buff is null ? -1 : m_activeBuffs.IndexOf(buff);
        if (index < 0)
            return;
        m_activeBuffs.FastEraseAt(index);
        App.GameEventManager.BuffRemoved(buff!);
    }

    public void RemoveBuffs(List<Buff?> buffs)
    {
        for (var i = m_activeBuffs.Count - 1; i >= 0; i--)
        {
            var buff = m_activeBuffs[i];
            if (!buffs.Contains(buff))
                continue;
            m_activeBuffs.FastEraseAt(i);
            App.GameEventManager.BuffRemoved(buff);
        }
    }

    /// <summary>Lets time pass for every timed buff and ends those that have run out.</summary>
    public void UpdateBuffs(double time)
    {
        for (var i = m_activeBuffs.Count - 1; i >= 0; i--)
        {
            // The end of one buff may end others as well.
            if (i >= m_activeBuffs.Count)
                continue;
            var buff = m_activeBuffs[i];
            if (!buff.HasDuration)
                continue;
            var left = buff.UpdateTime(time);
            App.GameEventManager.BuffDurationUpdated(buff, left);
            // Instant progress on a bare plate would be lost.
            if (left > 0 || (buff.Type == BuffType.InstantProgression && !ClickerBaseGenerator.CanBite))
                continue;
            buff.BuffEnded();
            RemoveBuff(buff);
        }
    }
}
