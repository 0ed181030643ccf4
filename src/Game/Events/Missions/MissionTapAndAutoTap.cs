/*
 * Sums OnPlayerClicked and OnPlayerAutoClicked into one value, one point each; RemoveEvents has to
 * undo both subscriptions.
 */
using System.Numerics;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Counts bites, the player's own and those of the Helping Paw.</summary>
public sealed class MissionTapAndAutoTap : Mission
{
    protected override void AddEvents()
    {
        base.AddEvents();
        App.GameEventManager.OnPlayerClicked += CountTap;
        App.GameEventManager.OnPlayerAutoClicked += Count;
    }

    protected override void RemoveEvents()
    {
        base.RemoveEvents();
        App.GameEventManager.OnPlayerClicked -= CountTap;
        App.GameEventManager.OnPlayerAutoClicked -= Count;
    }

    /// <summary>
    /// Drops the press position, which the other event doesn't pass, so that both end in the same
    /// Count.
    /// </summary>
    private void CountTap(Vector2? pressPosition) => Count();

    private void Count() => IncreaseValue(1);
}
