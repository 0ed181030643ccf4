using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>When which party runs, in the order of their starts.</summary>
public sealed class LimitedTimeEventScheduleDatabase : NamedDatabase<LimitedTimeEventSheduleDefinition>
{
    public LimitedTimeEventSheduleDefinition? TryGetEventByTime(DateTime now) => Definitions.Find(schedule => schedule.Covers(now));

    /// <summary>Appends what begins later, up to a number of schedules in all.</summary>
    public void TryGetNextEventsByTime(DateTime now, int count, List<LimitedTimeEventSheduleDefinition> result)
    {
        foreach (var schedule in Definitions)
        {
            if (result.Count >= count)
                return;
            if (schedule.StartTime > now && schedule.EndTime > now)
                result.Add(schedule);
        }
    }

    /// <summary>The first party that hasn't ended yet. While the first in the list runs, it is the second, if there is one.</summary>
    public LimitedTimeEventSheduleDefinition? TryGetNextEventByTime(DateTime now)
    {
        foreach (var (earlier, later) in Definitions.Zip(Definitions.Skip(1)))
        {
            if (earlier.StartTime <= now && now <= later.EndTime)
                return later;
        }

        return Definitions is [var first, ..] && now < first.EndTime ? first : null;
    }
}
