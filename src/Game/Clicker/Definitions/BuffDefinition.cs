using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>A change to output, luck, speed or coins, for a while or for good.</summary>
public sealed class BuffDefinition : IDefinition
{
    public string ID { get; init; } = "";

    /// <summary>Whom it helps: Global, Clicker, Idle, Progression, Wallet or the id of a cat.</summary>
    public string BuffTargetType { get; init; } = "";

    public BuffType BuffType { get; init; }

    public double Value { get; init; }

    public double ValueIncreasePerLevel { get; init; }

    public BuffValueIncreaseType ValueIncreaseType { get; init; }

    public double UnlockLevel { get; init; }

    public double UnlockLevellingLevel { get; init; }

    /// <summary>The unlock level at a party.</summary>
    public double UnlockLevelEvents { get; set; }

    public double UnlockCostMultiplier { get; init; }

    public double LevelUpCostMultiplier { get; init; }

    /// <summary>Seconds; 0 lasts for good.</summary>
    public double Duration { get; set; }

    public double Cooldown { get; init; }

    /// <summary>Is added to other additive buffs of its type; the rest are multiplied.</summary>
    public bool IsAdditive { get; init; }

    public string IconID { get; init; } = "";

    /// <summary>The unlock level in the mode that is played.</summary>
    public double UnlockLevelByMode =>
        ModeManager.Current == ModeType.EventMode ? UnlockLevelEvents : UnlockLevel;

    public double GetMultiplierByLevel(double level) => ValueIncreaseType switch
    {
        BuffValueIncreaseType.TypeA => Value + (level - 1) * ValueIncreasePerLevel,
        BuffValueIncreaseType.TypeB => Value + ValueIncreasePerLevel * StepsBefore(level),
        BuffValueIncreaseType.TypeD => Math.Pow(ValueIncreasePerLevel, level) * Value,
        BuffValueIncreaseType.TypeE => Value * BuffManager.GetTypeEValue(level),
        BuffValueIncreaseType.TypeF => Value * BuffManager.GetTypeFValue(level) - 1,
        BuffValueIncreaseType.TypeG => Value * BuffManager.GetTypeGValue(level) - 1,
        BuffValueIncreaseType.TypeH => Value * BuffManager.GetTypeHValue(level) - 1,
        _ => Math.Pow((ValueIncreasePerLevel + 1) * Value, level) - 1,
    };

    /// <summary>What the next level adds.</summary>
    public double ValueIncreaseByLevel(double level) => GetMultiplierByLevel(level + 1) - GetMultiplierByLevel(level);

    /// <summary>A copy with another duration and without <see cref="UnlockLevelEvents"/>.</summary>
    public BuffDefinition WithDuration(double duration)
    {
        var copy = (BuffDefinition)MemberwiseClone();
        copy.Duration = duration;
        copy.UnlockLevelEvents = 0;
        return copy;
    }

    /// <summary>0 + 1 + 2 + ... for every whole step below the level.</summary>
    private static double StepsBefore(double level)
    {
        var steps = Math.Ceiling(Math.Max(0, level));
        return steps * (steps - 1) / 2;
    }
}
