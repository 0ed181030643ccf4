/*
 * Adds one to the mission's value for each OnDailyDonutAttemptConsumed; AddEvents and RemoveEvents
 * must name the same handler, or counting goes on after the removal.
 */
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Counts donut runs.</summary>
public sealed class MissionDailyDonutAttempts : Mission
{
    protected override void AddEvents()
    {
        base.AddEvents();
        App.GameEventManager.OnDailyDonutAttemptConsumed += Count;
    }

    protected override void RemoveEvents()
    {
        base.RemoveEvents();
        App.GameEventManager.OnDailyDonutAttemptConsumed -= Count;
    }

    private void Count(DailyDonutEvent race) => IncreaseValue(1);
}
