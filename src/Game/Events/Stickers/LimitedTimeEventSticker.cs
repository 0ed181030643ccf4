/*
 * Ties a sticker's level to one buff in the clicker engine. SetLevel raises the level and swaps
 * the buff; m_activeBuff remembers which one to remove.
 */
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>A sticker and its buff, which has the same id.</summary>
public sealed class LimitedTimeEventSticker(string id, double level)
{
    private const double c_maxLevel = 3;

    private Buff? m_activeBuff;

    public string ID { get; } = id;

    public double Level { get; private set; } = level;

    public bool IsMaxLevel => Level >= c_maxLevel;

    /// <summary>
    /// A sticker at level 0 already gives the buff of level 1.
    /// </summary>
    public double BuffLevel => Level + 1;

    public BuffDefinition? BuffDefinition => field ??= App.DefinitionManager.GetBuffDefinitionByID(ID);

    public double GetBuffValue => BuffDefinition?.GetMultiplierByLevel(BuffLevel) ?? 0;

    private static BuffManager? Buffs => ClickerEngine.Instance?.BuffManager;

    /// <summary>
    /// Adds nothing while a buff is held; without an engine the field stays null, so a later call
    /// tries again.
    /// </summary>
    public void ApplyBuff() => m_activeBuff ??= Buffs?.AddBuffDefinition(BuffDefinition, BuffLevel);

    public void RemoveBuff()
    {
        Buffs?.RemoveBuff(m_activeBuff);
        m_activeBuff = null;
    }

    /// <summary>Levels only rise; false when this one doesn't.</summary>
    public bool SetLevel(double level)
    {
        if (!(level > Level))
            return false;
        Level = level;
        // Must come before ApplyBuff, which would otherwise keep the buff of the old level.
        RemoveBuff();
        ApplyBuff();
        return true;
    }
}
