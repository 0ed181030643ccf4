using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>The reward track, nearest step first.</summary>
public sealed class ProgressionRewardsDatabase : Database<ProgressionRewardDefinition>;
