/*
 * Holds the level of one boost and the single buff that stands for it. ApplyBuff, RemoveBuff and
 * Reset keep m_boostBuff in step with the BuffManager, while payment is left to
 * LimitedTimeEventBoostManager.
 */
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>A buff that the player can buy for one party, level by level.</summary>
public sealed class LimitedTimeEventBoost(
    string buffID, double level, double maxLevel, LimitedTimeEventBoostManager limitedTimeEventBoostManager)
{
    private Buff? m_boostBuff;

    public BuffDefinition? BuffDefinition { get; } = App.DefinitionManager.GetBuffDefinitionByID(buffID);

    /// <summary>
    /// A level from a save is forced into range: 7 with a maximum of 4 becomes 4.
    /// </summary>
    public double Level { get; private set; } = Math.Clamp(level, 0, maxLevel);

    public double LevelMax { get; } = maxLevel;

    public bool IsMaxLevel => Level >= LevelMax;

    public CostDefinition? LevelUpCost => limitedTimeEventBoostManager.LevelUpCost;

    private static BuffManager? Buffs => ClickerEngine.Instance?.BuffManager;

    public void ApplyBuff()
    {
        if (Level <= 0)
            return;
        // The old buff goes first, so a new level replaces it instead of adding to it.
        RemoveBuff();
        m_boostBuff = Buffs?.AddBuffDefinition(BuffDefinition, Level);
    }

    public void RemoveBuff()
    {
        Buffs?.RemoveBuff(m_boostBuff);
        m_boostBuff = null;
    }

    public void LevelUpBoost()
    {
        if (IsMaxLevel)
            return;
        Level = Math.Min(Level + 1, LevelMax);
        ApplyBuff();
    }

    public void Reset()
    {
        RemoveBuff();
        Level = 0;
    }
}
