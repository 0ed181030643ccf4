using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>What the cat brings in.</summary>
public abstract partial class BaseGenerator
{
    // Normal and critical output, then the same without timed buffs.
    private readonly double[] m_generatorOutputCache = new double[4];
    private bool m_generatorOutputCacheDirty = true;

    /// <summary>The multiplier that bought packs bring.</summary>
    public double PurchaseMultiplier() => ClickerEngine.Instance?.PurchaseMultiplier ?? 1;

    public double GetItemCollectionBonus() => PlayerInventoryManager.GetCollectionBonusMultiplier();

    public virtual double GeneratorOutput(bool isCrit, bool excludeDurationBuffs)
    {
        if (m_generatorOutputCacheDirty)
        {
            m_generatorOutputCacheDirty = false;
            m_generatorOutputCache[0] = GeneratorOutputByLevel(Level, false);
            m_generatorOutputCache[1] = LastNumber.Limit(m_generatorOutputCache[0] * GetCritMultiplier(false));
            m_generatorOutputCache[2] = GeneratorOutputByLevel(Level, true);
            m_generatorOutputCache[3] = LastNumber.Limit(m_generatorOutputCache[2] * GetCritMultiplier(true));
        }
        return m_generatorOutputCache[(isCrit ? 1 : 0) + (excludeDurationBuffs ? 2 : 0)];
    }

    public double GeneratorOutputByLevel(double level, bool excludeDurationBuffs) => LastNumber.Limit(
        GeneratorBase * level * GetLevelCapMultiplier() * GetOutputMultiplierByLevel(level)
        * GetBuffMultiplier(BuffType.Output, excludeDurationBuffs) * PurchaseMultiplier());

    public double GeneratorOutputIncreaseByLevel(double level, bool excludeDurationBuffs) =>
        GeneratorOutputByLevel(level + 1, excludeDurationBuffs) - GeneratorOutputByLevel(level, excludeDurationBuffs);

    /// <summary>What so many more levels add to an output.</summary>
    public double GetMultiBuyGeneratorOutputIncrease(double numberOfLevels, bool excludeDurationBuffs) =>
        GeneratorOutputByLevel(Level + Math.Max(0, Math.Ceiling(numberOfLevels)), excludeDurationBuffs)
        - GeneratorOutputByLevel(Level, excludeDurationBuffs);

    public double GetMultiBuyGeneratorOutputPerSecondIncrease(double numberOfLevels, bool excludeDurationBuffs) =>
        (GeneratorOutputByLevel(Level + numberOfLevels, excludeDurationBuffs)
            - GeneratorOutputByLevel(Level, excludeDurationBuffs))
        / GetGeneratorFrequency(excludeDurationBuffs);

    public double OutPerSecond(bool excludeDurationBuffs) => OutPerSecondByLevel(Level, excludeDurationBuffs);

    public double OutPerSecondByLevel(double level, bool excludeDurationBuffs) =>
        LastNumber.Limit(GeneratorOutputByLevel(level, excludeDurationBuffs) / GetGeneratorFrequency(excludeDurationBuffs));

    /// <summary>The factor by which the level multiplies output. It rises at certain levels.</summary>
    public double GetOutputMultiplierByLevel(double level) =>
        App.DefinitionManager.GetGeneratorLevelMultiplierDatabase().GetMultiplierByLevel(level, IsClicker);

    public double GetOutputMultiplierDifference(double level, double otherLevel) =>
        GetOutputMultiplierByLevel(level) - GetOutputMultiplierByLevel(otherLevel);

    /// <summary>Share of the levels to the next such rise, 0 to 1.</summary>
    public double GetOutputMultiplierProgression() =>
        App.DefinitionManager.GetGeneratorLevelMultiplierDatabase().GetMultiplierProgressionPercentageByLevel(
            Level, IsClicker);

    public double GetCritChance(bool excludeDurationBuffs) =>
        Math.Min(1, Definition.CritChanceBase + GetBuffMultiplier(BuffType.Crit, excludeDurationBuffs));

    public double GetCritMultiplier(bool excludeDurationBuffs) =>
        Definition.CritMultiplierBase * GetBuffMultiplier(BuffType.CritMultiplier, excludeDurationBuffs);

    /// <summary>Seconds for one output.</summary>
    public double GetGeneratorFrequency(bool excludeDurationBuffs) =>
        GeneratorFrequency / GetBuffMultiplier(BuffType.Frequency, excludeDurationBuffs);

    public double GetBuffMultiplier(BuffType type, bool excludeDurationBuffs) =>
        BuffHandler.GetMultiplierByBuffType(type, excludeDurationBuffs);

    public double GetLevelCapMultiplier() => Math.Pow(10, LevelCapMultiplier);

    public double GetNextLevelCapMultiplier() => Math.Pow(10, NextLevelCapMultiplier);

    /// <summary>One output; true when it reached the plate.</summary>
    public virtual bool Generate(double multiplier, bool canCrit, GenerateType generateType)
    {
        if (generateType == GenerateType.Skill || !App.GameStateManager.IsPaused)
            App.GameEventManager.Generated(this, RollCrit(canCrit), multiplier, generateType);
        PlayGenerateSFX();
        App.GameEventManager.GeneratedVisuals(this);
        return true;
    }

    internal void MarkOutputDirty() => m_generatorOutputCacheDirty = true;

    protected virtual bool IsClicker => false;

    protected bool RollCrit(bool canCrit)
    {
        var roll = Stage.Current.Random.NextSingle();
        return canCrit && GetCritChance(false) >= roll;
    }
}
