/*
 * Gives DebugStatViewer the world's sub-node currency value as the amount to follow.
 */
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

/// <summary>What an empty plate pays.</summary>
public sealed class DebugGoldPerItemStat : DebugStatViewer
{
    protected override double Measure(WorldProgressionManager world) => world.GetSubNodeCurrencyValue();
}
