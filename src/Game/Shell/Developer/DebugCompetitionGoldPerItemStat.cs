/*
 * Multiplies the currency value of one boss stack by the number of stacks, for DebugStatViewer to
 * show.
 */
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

/// <summary>What a won fight pays.</summary>
public sealed class DebugCompetitionGoldPerItemStat : DebugStatViewer
{
    protected override double Measure(WorldProgressionManager world) =>
        world.GetBossSubNodeCurrencyValuePerStack(world.CurrentProgressionData) * world.BossCoinStackCount;
}
