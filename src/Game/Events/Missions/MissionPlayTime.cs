/*
 * Adds the seconds carried by each OnTimeUpdated instead of a fixed one, so CurrentValue and
 * TargetValue are both measured in seconds.
 */
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Counts seconds of play.</summary>
public sealed class MissionPlayTime : Mission
{
    protected override void AddEvents()
    {
        base.AddEvents();
        App.GameEventManager.OnTimeUpdated += Count;
    }

    protected override void RemoveEvents()
    {
        base.RemoveEvents();
        App.GameEventManager.OnTimeUpdated -= Count;
    }

    private void Count(double seconds) => IncreaseValue(seconds);
}
