namespace CrumbClub.Game.Clicker;

/// <summary>
/// The tricks a hired cat learns. They come in turn and start over after the last: each new round brings every trick
/// back one level higher, a thousand levels later.
/// </summary>
public abstract partial class BaseGenerator
{
    /// <summary>The first two tricks are free.</summary>
    private const int c_firstPaidBuff = 2;

    private const double c_levelsPerRound = 1000;

    private readonly List<Buff?> m_activeBuffs = [];
    private int m_buffUnlockedCount;

    public List<BuffDefinition?> BuffDefinitions { get; protected set; } = [];

    public int TotalBuffsCount => BuffDefinitions.Count;

    /// <summary>The last trick learnt, counting on through all rounds.</summary>
    public int BuffUnlockIndex => m_buffUnlockedCount - 1;

    public bool HasUnlockedAllBuffs => BuffUnlockIndex >= TotalBuffsCount - 1;

    public double NextBuffLevelRequired { get; private set; }

    public int NextBuffIndex { get; private set; }

    public double NextBuffLevel { get; private set; }

    /// <summary>Levels to go until the next trick.</summary>
    public double LevelCapNextBuff => NextBuffLevelRequired - Level;

    private double NextBuffPrice { get; set; }

    public BuffDefinition? NextBuffDefinition() => TotalBuffsCount == 0 ? null : BuffDefinitions[NextBuffIndex];

    public double NextBuffCost() => NextBuffPrice;

    public int GetCurrentBuffIndex() => NextBuffIndex == 0 ? TotalBuffsCount - 1 : NextBuffIndex - 1;

    public bool HighEnoughLevelToGainNextBuff() => Level >= NextBuffLevelRequired;

    public bool CanBuyNextBuff(double currencyValue) =>
        HighEnoughLevelToGainNextBuff() && NextBuffPrice <= currencyValue;

    public bool GainNextBuff()
    {
        if (TotalBuffsCount == 0 || !HighEnoughLevelToGainNextBuff())
            return false;
        m_buffUnlockedCount++;
        var slot = NextBuffIndex;
        if (NextBuffLevel > 1)
            Buffs?.RemoveBuff(m_activeBuffs[slot]);
        m_activeBuffs[slot] = Buffs?.AddBuffDefinition(BuffDefinitions[slot], NextBuffLevel);
        PlanNextBuff();
        return true;
    }

    private static BuffManager? Buffs => ClickerEngine.Instance?.BuffManager;

    private void RestoreBuffs(int count)
    {
        m_buffUnlockedCount = count;
        m_activeBuffs.Clear();
        for (var slot = 0; slot < TotalBuffsCount; slot++)
        {
            // The rounds finished, and one more for the slots that the present round has reached.
            var level = count / TotalBuffsCount + (slot < count % TotalBuffsCount ? 1 : 0);
            m_activeBuffs.Add(level == 0 ? null : Buffs?.AddBuffDefinition(BuffDefinitions[slot], level));
        }
        PlanNextBuff();
    }

    private void PlanNextBuff()
    {
        if (TotalBuffsCount == 0)
            return;
        var round = m_buffUnlockedCount / TotalBuffsCount;
        NextBuffIndex = m_buffUnlockedCount % TotalBuffsCount;
        NextBuffLevel = round + 1;
        var definition = BuffDefinitions[NextBuffIndex];
        var unlockLevel = Level < c_levelsPerRound ? definition?.UnlockLevel : definition?.UnlockLevellingLevel;
        NextBuffLevelRequired = (unlockLevel ?? 0) + round * c_levelsPerRound;
        NextBuffPrice = m_buffUnlockedCount < c_firstPaidBuff
            ? 0
            : (definition?.UnlockCostMultiplier ?? 0) * CostByLevel(NextBuffLevelRequired);
    }

    private void ForgetBuffs()
    {
        Buffs?.RemoveBuffs(m_activeBuffs);
        for (var slot = 0; slot < m_activeBuffs.Count; slot++)
            m_activeBuffs[slot] = null;
        m_buffUnlockedCount = 0;
    }
}
