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

    /// <summary>The unlock level while an event is played.</summary>
    public double UnlockLevelEvents { get; set; }

    public double UnlockCostMultiplier { get; init; }

    public double LevelUpCostMultiplier { get; init; }

    /// <summary>Seconds; 0 lasts for good.</summary>
    public double Duration { get; set; }

    public double Cooldown { get; init; }

    /// <summary>Adds to its like where others multiply.</summary>
    public bool IsAdditive { get; init; }

    public string IconID { get; init; } = "";
}
