namespace CrumbClub.Game.Clicker;

/// <summary>What a buff changes.</summary>
public enum BuffType
{
    Output,
    Frequency,
    Crit,
    CritMultiplier,
    AutoTap,
    CurrencyPerTap,
    CurrencyProduction,
    CurrencyProductionBoss,
    InstantProgression,
    AutoTapPlayer,
    Count,
}
