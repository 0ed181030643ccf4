/*
 * Starts parties directly on the manager, past the scheduler, so a test needs a booted game but no
 * news from the club.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Events;

/// <summary>Parties that begin whenever a test likes.</summary>
internal static class Party
{
    private static int s_count;

    public static LimitedTimeEvent Begin(string id = "event_lantern", double hours = 72)
    {
        var party = LimitedTimeEventsManager.CreateEvent(Schedule(id, hours))!;
        LimitedTimeEventsManager.Instance!.SetCurrentEvent(party);
        party.StartEvent();
        return party;
    }

    /// <summary>
    /// The counter gives each schedule its own number, so two runs of the party with the same id
    /// can still be told apart.
    /// </summary>
    public static LimitedTimeEventSheduleDefinition Schedule(string id, double hours = 72, double startsIn = 0) => new(
        $"{Interlocked.Increment(ref s_count)}", id, "",
        UtilTime.ConvertToEpochSeconds(Stage.Current.Clock.UtcNow.AddHours(startsIn)), hours);
}
