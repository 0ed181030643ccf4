using CrumbClub.Core;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>The prizes of the surprise bowls. Each draw takes a copy out, and an empty pool is filled again.</summary>
public sealed partial class Gacha
{
    private readonly OrderedDictionary<GachaEntryDefinition, int> m_gachaPool = [];
    private readonly List<GachaEntryDefinition> m_allDefinitions = [];
    private readonly List<GachaEntryDefinition> m_eventItems = [];
    private readonly List<GachaEntrySave> m_gachaHistory = [];
    private List<GachaEntryDefinition> m_baseGachaBoxPool = [];
    private bool m_hasBeenSetUp;
    private string m_costID = "";

    /// <summary>A party has put prizes into it.</summary>
    public bool IsEventGacha { get; private set; }

    /// <summary>Draws since fixed chances last rose.</summary>
    public int CurrentGachaCount { get; private set; }

    /// <summary>Draws after which they rise; below 1 they never do.</summary>
    public int GachaCountUntilOddsIncrease { get; private set; } = -1;

    public CostDefinition? GachaCost
    {
        get => field ??= App.DefinitionManager.GetCostByID(m_costID);
        private set;
    }

    /// <summary>All entries added since the last reset, with those that have been drawn.</summary>
    public IReadOnlyList<GachaEntryDefinition> AllDefinitions => m_allDefinitions;

    /// <summary>What is in it now, with the copies left.</summary>
    public IReadOnlyDictionary<GachaEntryDefinition, int> GachaPool => m_gachaPool;

    public IReadOnlyList<GachaEntrySave> GachaHistory => m_gachaHistory;

    public IReadOnlyList<GachaEntryDefinition> EventItems => m_eventItems;

    public void PopulateGacha(string costID, List<GachaEntryDefinition> entries)
    {
        (m_costID, GachaCost) = (costID, null);
        m_gachaPool.Clear();
        m_baseGachaBoxPool = entries;
        m_hasBeenSetUp = true;
        AddToGachaPool(entries);
    }

    public void AddToGachaPool(IEnumerable<GachaEntryDefinition> entries)
    {
        Add(entries);
        CalculateOdds();
    }

    /// <summary>Restores the history of draws. The pool doesn't change.</summary>
    public void AddHistory(GachaEventSaveData save)
    {
        m_gachaHistory.AddRange(save.EventGachaHistory);
        CalculateOdds();
    }

    public void AddedEventEntries(IEnumerable<GachaEntryDefinition> entries)
    {
        if (!CheckIsSetUp())
            return;
        AddToGachaPool(entries);
        Log.Info(LogID.GAME_CORE, "Tree: {0}", string.Join(", ", m_allDefinitions.Select(static entry => entry.ID)));
    }

    /// <summary>Puts a party's prizes on top, less those that were drawn already.</summary>
    public void PopulateGachaWithEventData(GachaEventDefinition definition, GachaEventSaveData? save)
    {
        if (!CheckIsSetUp())
            return;
        if (save is { EventGachaHistory.Count: > 0 } && save.ID == definition.GachaID)
            m_gachaHistory.AddRange(save.EventGachaHistory.Select(static row => new GachaEntrySave(row.ID, row.Count)));
        else
            m_gachaHistory.Clear();

        GachaCountUntilOddsIncrease = definition.GachaCountUntilOddsIncrease;
        var drawn = m_gachaHistory.Sum(static row => row.Count);
        (m_oddsIncreaseCount, CurrentGachaCount) = GachaCountUntilOddsIncrease < 1
            ? (0, 0)
            : (drawn / GachaCountUntilOddsIncrease, drawn % GachaCountUntilOddsIncrease);
        m_oddsIncreaseAmount = definition.OddsIncreaseAmount;
        AddToGachaPool(definition.EventEntries);
    }

    /// <summary>Resets the pool to what it holds without a party.</summary>
    public void EndEvent(string costID, List<GachaEntryDefinition> entries)
    {
        m_gachaHistory.Clear();
        m_allDefinitions.Clear();
        m_eventItems.Clear();
        (GachaCountUntilOddsIncrease, m_oddsIncreaseCount, IsEventGacha) = (-1, 0, false);
        PopulateGacha(costID, entries);
    }

    private bool CheckIsSetUp()
    {
        if (!m_hasBeenSetUp)
            Log.Error(LogID.GAME_CORE, "Gacha hasn't been set up yet!");
        return m_hasBeenSetUp;
    }

    private void Add(IEnumerable<GachaEntryDefinition> entries)
    {
        foreach (var entry in entries)
        {
            m_allDefinitions.Add(entry);
            if (entry.IsEventDefinition)
            {
                IsEventGacha = true;
                if (!m_eventItems.Contains(entry))
                    m_eventItems.Add(entry);
            }

            if (m_gachaPool.TryGetValue(entry, out var left))
            {
                m_gachaPool[entry] = left + Math.Max(entry.Copies, 0);
                continue;
            }

            left = entry.Copies - (m_gachaHistory.Find(row => row.ID == entry.ID)?.Count ?? 0);
            if (!entry.IsLimitedEntryCount || left >= 1)
                m_gachaPool.Add(entry, left);
        }
    }

    /// <summary>Refills an empty pool. Tries only once: it stays empty if no entry can be added.</summary>
    private void CheckGachaBoxIsEmpty()
    {
        if (m_gachaPool.Count > 0 || !m_hasBeenSetUp)
            return;
        Log.Info(LogID.GAME_CORE, "The box is empty, refill the gacha box");
        m_gachaHistory.Clear();
        Add(m_baseGachaBoxPool);
    }
}
