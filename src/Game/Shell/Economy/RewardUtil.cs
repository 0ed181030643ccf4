using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

/// <summary>What rewards are worth where the player stands now.</summary>
public static class RewardUtil
{
    /// <summary>Coins for one win against a rival in the mode being played.</summary>
    public static double BossValue => WorldProgressionManager.Instance is { } world
        ? world.GetBossSubNodeCurrencyValuePerBoss(world.GetModeProgressionData(ModeType.MainMode))
        : 0;

    /// <summary>The whole coins a reward pays.</summary>
    public static double GetSoftCurrencyRewardValue(RewardDefinition definition) => Math.Floor(
        Math.Max(definition.SoftCurrencyValue, 0) + (Math.Max(definition.SoftCurrencySubNodeValue, 0) * BossValue));

    /// <summary>The same for the reward of that id; an unknown one pays none.</summary>
    public static double GetSoftCurrencyRewardValue(string definitionID) =>
        App.DefinitionManager.GetRewardByID(definitionID) is { } definition ? GetSoftCurrencyRewardValue(definition) : 0;
}
