using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Clicker;

/// <summary>A cat that turns food into output: its level and what the next ones cost.</summary>
public abstract partial class BaseGenerator
{
    private double m_level = 1;
    private int m_levelCapIndex;

    public GeneratorDefinition Definition { get; private set; } = new();

    public string ID => Definition.ID;

    public double GeneratorFrequency => Definition.GeneratorFrequency;

    public double GeneratorBase => Definition.GeneratorBase;

    public double CostBase => Definition.CostBase;

    public double CostGrowthRate => Definition.CostGrowthRate;

    public double Level => m_level;

    public int LevelCapIndex => m_levelCapIndex;

    /// <summary>Unlimited once every cap was lifted.</summary>
    public double LevelCap => m_levelCapIndex >= Definition.LevelCaps.Count
        ? double.MaxValue
        : AtCap(Definition.LevelCaps, m_levelCapIndex);

    /// <summary>The cap after this one; the last one repeats itself.</summary>
    public double GetNextLevelCap => AtCap(Definition.LevelCaps, m_levelCapIndex + 1);

    public bool HasReachedLevelCap => m_level == LevelCap;

    public bool IsHighestLevelCapIndex => m_levelCapIndex >= Definition.LevelCapMultipliers.Count;

    public double LevelCapMultiplier => AtCap(Definition.LevelCapMultipliers, m_levelCapIndex);

    public double NextLevelCapMultiplier => AtCap(Definition.LevelCapMultipliers, m_levelCapIndex + 1);

    public IReadOnlyList<CostDefinition> LevelCapCosts =>
        [.. Definition.LevelCapCostIDs.Select(App.DefinitionManager.GetCostByID).OfType<CostDefinition>()];

    protected BuffHandler BuffHandler { get; private set; } = new();

    protected string GenerateSFX { get; set; } = "";

    protected string AutoClickSFX { get; set; } = "";

    public virtual string DebugName() => "Base Generator";

    public virtual void Initialize(GeneratorDefinition definition, GeneratorSave save)
    {
        Definition = definition;
        m_levelCapIndex = Math.Max(0, save.LevelCapIndex);
        SetLevel(save.Level >= 1 ? save.Level : 1);
        SetupEvents();
        BuffHandler.RemoveEvents();
        BuffHandler = SetUpBuffHandler();
        BuffHandler.BuffApplied += MarkOutputDirty;
        BuffHandler.BuffRemoved += MarkOutputDirty;
        RestoreBuffs(Math.Max(0, save.BuffUnlockedCount));
        MarkOutputDirty();
    }

    public void SetLevel(double level)
    {
        m_level = Math.Min(level, LevelCap);
        MarkOutputDirty();
    }

    /// <summary>How many levels can be bought before something else must be bought first.</summary>
    public virtual double AvailableLevels() => LevelCap - m_level;

    public void LevelUp(double numberOfLevels)
    {
        numberOfLevels = Math.Min(numberOfLevels, AvailableLevels());
        m_level += numberOfLevels;
        MarkOutputDirty();
        App.GameEventManager.GeneratorLevelled(this, numberOfLevels);
    }

    /// <summary>The price of going on from this level to the next.</summary>
    public double CostByLevel(double level) => LastNumber.Limit(Math.Floor(CostBase * Math.Pow(CostGrowthRate, level)));

    public double GetMultiBuyCost(double numberOfLevels, bool useLevelCap)
    {
        if (useLevelCap)
            numberOfLevels = Math.Min(numberOfLevels, AvailableLevels());
        var growth = CostGrowthRate;
        return LastNumber.Limit(Math.Floor(
            CostBase * (Math.Pow(growth, m_level) * (Math.Pow(growth, numberOfLevels) - 1) / (growth - 1))));
    }

    /// <summary>How many levels this much currency buys.</summary>
    public double GetMultiBuyMax(double currencyOwned, bool useLevelCap)
    {
        var growth = CostGrowthRate;
        var most = Math.Floor(Math.Log(
            (currencyOwned + 1) * (growth - 1) / (CostBase * Math.Pow(growth, m_level)) + 1, growth));
        return useLevelCap ? Math.Min(most, AvailableLevels()) : most;
    }

    /// <summary>Levels to the next multiple of a value.</summary>
    public double GetMultiBuyRoundedValue(double multiBuyValue) =>
        (Math.Floor(m_level / multiBuyValue) + 1) * multiBuyValue - m_level;

    /// <summary>Looked up anew each time, since the club may change prices after the cats were restored.</summary>
    public CostDefinition? NextLevelCapCost() =>
        ModeManager.Current == ModeType.EventMode || IsHighestLevelCapIndex || Definition.LevelCapCostIDs.Count == 0
            ? null
            : App.DefinitionManager.GetCostByID(AtCap(Definition.LevelCapCostIDs, m_levelCapIndex));

    public bool IncreaseLevelCap()
    {
        if (IsHighestLevelCapIndex)
            return false;
        m_levelCapIndex++;
        MarkOutputDirty();
        return true;
    }

    public virtual void UpdateGenerator(double time)
    {
    }

    public virtual void PlayGenerateSFX() => AudioManager.PlayOneShot(GenerateSFX);

    public virtual void PlayAutoClickSFX() => AudioManager.PlayOneShot(AutoClickSFX);

    /// <summary>Back to a cat that has learnt nothing. Its level cap stays.</summary>
    public virtual void Reset()
    {
        ForgetBuffs();
        m_level = 1;
        MarkOutputDirty();
    }

    /// <summary>Undresses the cat, takes its buffs away and stops listening.</summary>
    public virtual void Remove()
    {
        UnequipAll();
        RemoveEvents();
        Reset();
        BuffHandler.RemoveEvents();
        MarkOutputDirty();
    }

    protected virtual BuffHandler SetUpBuffHandler() => new([ID, nameof(BuffTargetType.Global)], null, ID);

    protected virtual void SetupEvents()
    {
        RemoveEvents();
        App.GameEventManager.OnPurchaseHistoryUpdated += MarkOutputDirty;
    }

    protected virtual void RemoveEvents() => App.GameEventManager.OnPurchaseHistoryUpdated -= MarkOutputDirty;

    private static T AtCap<T>(List<T> values, int index) => values[Math.Min(index, values.Count - 1)];

    private void MarkOutputDirty(Buff buff) => MarkOutputDirty();
}
