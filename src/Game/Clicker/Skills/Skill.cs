using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>A power the player can unlock, raise and use; then it needs a rest.</summary>
public class Skill(BuffDefinition definition, double cooldown, bool isUnlocked, double level)
{
    private Buff? m_activeBuff;

    public BuffDefinition Definition { get; } = definition;

    /// <summary>Seconds until it can be used again. It stands still while the power works.</summary>
    public double CurrentCooldown { get; private set; } = cooldown;

    public bool IsUnlocked { get; private set; } = isUnlocked;

    public double Level { get; protected set; } = level;

    public bool BuffIsActive => m_activeBuff is { HasDuration: true, CurrentDuration: > 0 };

    /// <summary>Seconds the power still works.</summary>
    public double RemainingBuffTime => BuffIsActive ? m_activeBuff!.CurrentDuration : 0;

    internal bool IsCounting => IsUnlocked && CurrentCooldown > 0 && !BuffIsActive;

    private static BuffManager? Buffs => ClickerEngine.Instance?.BuffManager;

    private double UnlockLevelPrice =>
        ClickerEngine.Instance!.BaseClickerGenerator.CostByLevel(Definition.UnlockLevelByMode);

    public bool IsOffCooldown() => CurrentCooldown <= 0;

    public virtual double GetUnlockCost() => Definition.UnlockCostMultiplier * UnlockLevelPrice;

    public virtual double GetLevelUpCost() => GetLevelUpCostByLevel(Level);

    public virtual double GetLevelUpCostByLevel(double level) =>
        Math.Pow(Definition.LevelUpCostMultiplier * UnlockLevelPrice, level);

    public virtual void Unlock() => IsUnlocked = true;

    public virtual void IncreaseLevel() => Level++;

    public virtual void DecreaseLevel() => Level = Math.Max(0, Level - 1);

    /// <summary>Uses the power if it is unlocked and rested.</summary>
    public virtual void TryUseSkill(bool isPlayerSkill)
    {
        if (!IsUnlocked || !IsOffCooldown())
            return;
        m_activeBuff = Buffs?.AddSkillBuff(this);
        StartCooldown();
        App.GameEventManager.SkillApplied(this, isPlayerSkill);
    }

    public double UpdateCooldown(double time) => CurrentCooldown = Math.Max(0, CurrentCooldown - time);

    public void ResetCooldown() => CurrentCooldown = 0;

    public void StartCooldown() => CurrentCooldown = Definition.Cooldown;

    public void Reset()
    {
        ResetCooldown();
        RemoveSkill();
    }

    /// <summary>Ends what the power does; the rest it needs is not touched.</summary>
    public void RemoveSkill()
    {
        Buffs?.RemoveBuff(m_activeBuff);
        App.GameEventManager.SkillRemoved(this);
        m_activeBuff = null;
    }
}
