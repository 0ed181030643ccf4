/*
 * Keeps two lists of schedules, for parties and for prizes in the bowls, and looks up which one
 * covers a given time. RefreshDunvelEvents waits for the login, has the service refresh its events
 * and passes them to Rebuild, which replaces both lists together. Lookups in between read the
 * lists from the last rebuild.
 */
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Social;
using CrumbClub.Online;

namespace CrumbClub.Game.Events;

/// <summary>Asks the club for the schedules of parties and of special prizes in the bowls.</summary>
public sealed class LimitedTimeEventScheduler
{
    private const double MAX_WAIT_FOR_LOGIN = 10;

    private readonly LimitedTimeEventScheduleDatabase m_parties = new();
    private readonly List<LimitedTimeEventGachaSheduleDefinition> m_gachaDefinitions = [];
    private bool m_alreadyRefreshing;

    public LimitedTimeEventSheduleDefinition? TryGetEventByTime(DateTime now) => m_parties.TryGetEventByTime(now);

    public LimitedTimeEventGachaSheduleDefinition? TryGetGachaEventByTime(DateTime now)
    {
        // Called twice a second, so it must not allocate.
        foreach (var schedule in m_gachaDefinitions)
        {
            if (schedule.Covers(now))
                return schedule;
        }
        return null;
    }

    /// <inheritdoc cref="LimitedTimeEventScheduleDatabase.TryGetNextEventsByTime"/>
    public void TryGetNextEventsByTime(DateTime now, int count, List<LimitedTimeEventSheduleDefinition> result) =>
        m_parties.TryGetNextEventsByTime(now, count, result);

    /// <summary>
    /// Brings the schedules up to date. It is cancelled when the club can't be reached or is being asked already; the
    /// schedules stay as they were then.
    /// </summary>
    public async Task RefreshDunvelEvents(bool force)
    {
        if (m_alreadyRefreshing || NetworkState.CurrentState != NetworkState.Status.Online
            || CoreObjectManager.ServiceManager?.GetService<LimitedTimeEventService>() is not { } service)
            throw new OperationCanceledException();

        // Set only after the guard, so a refused call throws without reaching the finally, which
        // would clear the flag of the refresh still running.
        m_alreadyRefreshing = true;
        try
        {
            await WaitForLogin();
            await Refresh(service, force);
        }
        finally
        {
            m_alreadyRefreshing = false;
        }
    }

    internal void Rebuild(IEnumerable<Online.LimitedTimeEvent> events)
    {
        // Both lists are appended in this order. The search for coming parties depends on it, and
        // where two schedules overlap, the one that starts earlier is found.
        Online.LimitedTimeEvent[] sorted = [.. events.OrderBy(known => known.StartTimeRaw)];
        // No events at all leaves the old schedules in place. This is checked before the filter by
        // type, so events that are all of another type do empty both lists.
        if (sorted.Length == 0)
            return;
        m_parties.Definitions.Clear();
        m_gachaDefinitions.Clear();
        foreach (var known in sorted.Where(known => known.Type == Online.LimitedTimeEvent.LTEType.UserEvent))
        {
            // Invariant, so that the texts don't vary with the device's language.
            var id = FormattableString.Invariant($"{known.ID}");
            var start = FormattableString.Invariant($"{known.StartTime}");
            var hours = (known.EndTime - known.StartTime).TotalHours;
            // The "id" key decides first: an entry that has it is never read as a gacha, even if
            // its value isn't text and it is skipped.
            if (known.Data.TryGetValue("id", out var party))
            {
                if (party is string name)
                    m_parties.Definitions.Add(new(id, name, start, known.StartTimeRaw, hours));
            }
            else if (known.Data.GetValueOrDefault("GachaID") is string box)
            {
                m_gachaDefinitions.Add(new(id, box, start, known.StartTimeRaw, hours, known.Data));
            }
        }
    }

    private static async Task WaitForLogin()
    {
        var stage = Stage.Current;
        var deadline = stage.Time.RealNow + MAX_WAIT_FOR_LOGIN;
        while (!GameDunvelManager.IsLoggedIn)
        {
            // Checked once per turn of the loop. The exception passes through RefreshDunvelEvents
            // to its caller, and the schedules stay unchanged.
            if (stage.Time.RealNow >= deadline)
                throw new OperationCanceledException();
            await Task.Yield();
        }
    }

    private async Task Refresh(LimitedTimeEventService service, bool force)
    {
        // A failed purge is only logged; the refresh goes on.
        if (!service.PurgeAllExpiredEvents(0))
        {
            Log.Warning(LogID.GAME_CORE, "Reliable time was not available so LTEs could not be purged. "
                + "This client is potentially running with out of date LTE data.");
        }

        try
        {
            await service.RefreshInboxEvents(force);
        }
        catch (OperationCanceledException)
        {
            Log.Warning(LogID.GAME_CORE,
                "m_lteService.RefreshInboxEvents canceled for some reason, despite early checks for being online and logged in");
            // Returns before Rebuild, so the lists stay as they are and the caller sees a normal
            // end. Any other exception goes on to Rebuild with the events the service still holds.
            return;
        }
        catch (Exception exception)
        {
            Log.Warning(LogID.GAME_CORE, "The events known before go on: {0}", exception);
        }

        Rebuild(service.CurrentEvents.Values);
    }
}
