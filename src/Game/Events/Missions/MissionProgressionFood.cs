/*
 * Adds one per OnProgressionNodeComplete, without looking at which progression it came from; the
 * subscription begins in AddEvents and ends in RemoveEvents, each after its base call.
 */
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>Counts plates that were emptied.</summary>
public sealed class MissionProgressionFood : Mission
{
    protected override void AddEvents()
    {
        base.AddEvents();
        App.GameEventManager.OnProgressionNodeComplete += Count;
    }

    protected override void RemoveEvents()
    {
        base.RemoveEvents();
        App.GameEventManager.OnProgressionNodeComplete -= Count;
    }

    private void Count(ProgressionData progression) => IncreaseValue(1);
}
