/*
 * Adds one per OnTrophyGained raised between AddEvents and RemoveEvents, however many trophies the
 * player held before.
 */
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Counts trophies.</summary>
public sealed class MissionTrophies : Mission
{
    protected override void AddEvents()
    {
        base.AddEvents();
        App.GameEventManager.OnTrophyGained += Count;
    }

    protected override void RemoveEvents()
    {
        base.RemoveEvents();
        App.GameEventManager.OnTrophyGained -= Count;
    }

    private void Count() => IncreaseValue(1);
}
