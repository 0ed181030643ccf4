using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Knows how far the player is in every mode and what that is worth.</summary>
public sealed class WorldProgressionManager : SingletonInstance<WorldProgressionManager>
{
    private readonly ProgressionData m_dailyDonuts = new() { ModeType = ModeType.DailyDonut };
    private readonly ProgressionData m_main = new();
    private readonly ProgressionData m_event = new() { ModeType = ModeType.EventMode };
    private readonly ProgressionData m_tower = new() { ModeType = ModeType.Tower };

    public ProgressionData CurrentProgressionData => GetModeProgressionData(ModeManager.Current);

    public ProgressionData GetModeProgressionData(ModeType mode) => mode switch
    {
        ModeType.MainMode => m_main,
        ModeType.EventMode => m_event,
        ModeType.Tower => m_tower,
        _ => m_dailyDonuts,
    };

    /// <summary>Coins for one food item of the current mode.</summary>
    public double GetSubNodeCurrencyValue()
    {
        var world = App.DefinitionManager.GetWorldProgressionDefinition()!;
        return world.CurrencyBase * Math.Pow(world.CurrencyGrowthRate, CurrentProgressionData.WorldProgression);
    }

    /// <summary>Coins for a win against a rival, always by the current mode.</summary>
    public double GetBossSubNodeCurrencyValuePerBoss(ProgressionData progression) => GetSubNodeCurrencyValue() * 10;
}
