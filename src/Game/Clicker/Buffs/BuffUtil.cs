namespace CrumbClub.Game.Clicker;

/// <summary>How buffs of one kind add up.</summary>
public static class BuffUtil
{
    /// <summary>The combined value of the permanent or of the timed buffs of a type.</summary>
    public static double GetBuffMultiplier(List<Buff> buffs, BuffType type, bool durationBuffs) =>
        type == BuffType.Crit
            ? AddBuffValues(buffs, type, durationBuffs)
            : MultiplyBuffValues(buffs, type, durationBuffs);

    public static double AddBuffValues(List<Buff> buffs, BuffType type, bool durationBuffs)
    {
        var sum = 0.0;
        foreach (var buff in buffs)
        {
            if (buff.Type == type && buff.HasDuration == durationBuffs)
                sum += buff.Multiplier;
        }
        return sum;
    }

    /// <summary>
    /// An additive value is a whole factor (2 and 3 make ×5), except for coins, where it comes on top of one.
    /// </summary>
    public static double MultiplyBuffValues(List<Buff> buffs, BuffType type, bool durationBuffs)
    {
        var added = type == BuffType.CurrencyProduction ? 1.0 : 0.0;
        var factor = 1.0;
        foreach (var buff in buffs)
        {
            if (buff.Type != type || buff.HasDuration != durationBuffs)
                continue;
            if (buff.IsAdditive)
                added += buff.Multiplier;
            else
                factor *= 1 + buff.Multiplier;
        }
        return added > 0 ? added * factor : factor;
    }
}
