using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

// Chances, and what is drawn by them.
public sealed partial class Gacha
{
    private const int c_rollSteps = 1 << 24;

    private readonly List<(GachaEntryDefinition Entry, float Weight)> m_gachaDefinitionsWeighted = [];
    private readonly List<GachaEntryDefinition> m_gachaDefinitionsSetOdds = [];
    private readonly List<GachaEntryDefinition> m_gachaPoolAvailableList = [];
    private float m_oddsIncreaseCount;
    private float m_oddsIncreaseAmount = 0.005f;
    private float m_setPercentageTotal;
    private float m_weightingTotal;

    /// <summary>What can be drawn now.</summary>
    public IReadOnlyList<GachaEntryDefinition> GachaPoolAvailableList => m_gachaPoolAvailableList;

    /// <summary>Added to every fixed chance.</summary>
    public float CurrentSetOddsIncrease => m_oddsIncreaseCount * m_oddsIncreaseAmount;

    public bool IsGuarenteedASetPercentage => m_setPercentageTotal > 1;

    public void CalculateOdds()
    {
        (m_setPercentageTotal, m_weightingTotal) = (0, 0);
        m_gachaDefinitionsWeighted.Clear();
        m_gachaDefinitionsSetOdds.Clear();
        m_gachaPoolAvailableList.Clear();
        var progression = WorldProgressionManager.Trophies;
        CheckGachaBoxIsEmpty();
        foreach (var (entry, left) in m_gachaPool)
        {
            if (entry.IsLocked(progression))
                continue;
            if (entry.IsSetPercentageOdds)
            {
                m_setPercentageTotal += entry.GetPercentageOdds(this);
                m_gachaDefinitionsSetOdds.Add(entry);
            }
            else
            {
                var weight = entry.OddsWeighting * (entry.IsLimitedEntryCount ? left : 1);
                m_weightingTotal += weight;
                m_gachaDefinitionsWeighted.Add((entry, weight));
            }

            m_gachaPoolAvailableList.Add(entry);
        }

        if (IsGuarenteedASetPercentage)
        {
            Log.Error(
                LogID.GAME_CORE, "You have added too many set % definitions to the gacha pool. total % = {0}",
                m_setPercentageTotal * 100);
        }
    }

    /// <summary>The chance of one copy of an entry, from 0 to 1 or, for players, to 100.</summary>
    public float GetOdds(GachaEntryDefinition entry, bool asPlayerFacing)
    {
        var chance = entry.IsSetPercentageOdds
            ? entry.GetPercentageOdds(this) / Math.Max(m_setPercentageTotal, 1)
            : IsGuarenteedASetPercentage ? 0 : entry.OddsWeighting / m_weightingTotal * (1 - m_setPercentageTotal);
        return asPlayerFacing ? chance * 100 : chance;
    }

    public bool CanGacha(int count, bool isAd)
    {
        if (!isAd && !CanPay)
            return false;
        if (m_gachaPool.Keys.Any(static entry => !entry.IsLimitedEntryCount))
            return true;
        var progression = WorldProgressionManager.Trophies;
        return m_gachaPool.Keys.Where(entry => !entry.IsLocked(progression)).Sum(static entry => (long)entry.Copies) >= count;
    }

    /// <summary>Draws so many times, or not at all when the player couldn't pay. The caller takes the money.</summary>
    public List<GachaEntryDefinition>? DoGacha(int count, bool isFree)
    {
        if (!isFree && !CanPay)
            return null;
        CalculateOdds();
        var drawn = new List<GachaEntryDefinition>();
        for (var i = 0; i < count; i++)
        {
            if (Pull() is { } entry)
            {
                Take(entry);
                drawn.Add(entry);
            }

            CalculateOdds();
        }

        return drawn;
    }

    private bool CanPay => ProfileManager.Instance!.Wallet.CanMakePurchase(GachaCost);

    /// <summary>Any share of a total, both ends included.</summary>
    private static float Roll(float total) => total * Stage.Current.Random.Next(c_rollSteps + 1) / c_rollSteps;

    private GachaEntryDefinition? Pull()
    {
        var sum = 0f;
        if (m_setPercentageTotal > 0 && Roll(1) < m_setPercentageTotal)
        {
            var share = Roll(m_setPercentageTotal);
            return m_gachaDefinitionsSetOdds.Find(entry => share < (sum += entry.GetPercentageOdds(this)));
        }

        var weight = Roll(m_weightingTotal);
        return m_gachaDefinitionsWeighted.Find(candidate => weight <= (sum += candidate.Weight)).Entry;
    }

    private void Take(GachaEntryDefinition entry)
    {
        if (entry.IsLimitedEntryCount && m_gachaPool.TryGetValue(entry, out var left))
        {
            if (left > 1)
                m_gachaPool[entry] = left - 1;
            else
                m_gachaPool.Remove(entry);
            CalculateOdds();
        }

        if (m_gachaHistory.Find(row => row.ID == entry.ID) is { } known)
            known.Count++;
        else
            m_gachaHistory.Add(new GachaEntrySave(entry.ID, 1));
        CurrentGachaCount++;
        if (GachaCountUntilOddsIncrease < 1 || CurrentGachaCount < GachaCountUntilOddsIncrease)
            return;
        CurrentGachaCount = 0;
        m_oddsIncreaseCount++;
    }
}
