/*
 * Brings cached events up to date with as little traffic as possible. RefreshEvents splits the ids
 * into cached and uncached ones; the hashes of the cached ones go to the service, which answers
 * with those that changed. DoActualEventRefresh then fetches the changed and the uncached
 * together, puts them in m_events and stores them.
 */
using System.Globalization;

namespace CrumbClub.Online;

public sealed partial class LimitedTimeEventService
{
    /// <summary>Updates the events that messages in the inbox refer to; null when that failed.</summary>
    public Task<List<LimitedTimeEvent>?> RefreshInboxEvents(bool force) =>
        CoreObjectManager.ServiceManager?.GetService<MessagingService>() is { } inbox
            ? RefreshEvents([.. inbox.AllMessages.Where(message => message.LinkedToEvent).Select(message => message.EventID)], force)
            : Task.FromResult<List<LimitedTimeEvent>?>(null);

    /// <summary>Fetches new and changed ones of these events; null when that failed.</summary>
    public Task<List<LimitedTimeEvent>?> RefreshEvents(IEnumerable<int> eventIds, bool force)
    {
        // With 1 and 2 cached, asking for 2, 3, 3 gives known[true] = 2 and known[false] = 3.
        // Under force all are false. A lookup yields an empty sequence for a missing key, so both
        // can be read without a check.
        var known = eventIds.Distinct().ToLookup(id => !force && m_events.ContainsKey(id));
        return known[true].Any()
            ? DoCacheValidationCheck([.. known[true]], [.. known[false]])
            : DoActualEventRefresh([.. known[false]], []);
    }

    private async Task<List<LimitedTimeEvent>?> DoCacheValidationCheck(List<int> check, List<int> fetch)
    {
        var hashes = check.ToDictionary(
            id => id.ToString(CultureInfo.InvariantCulture), object? (id) => m_events[id].Hash);
        var response = await PostAsync("hashes/valid", DunvelRequestOptions.RequireAuth, ("hashes", hashes));
        if (response.Json()?.List("changed_hashes") is not { } changed)
            return null;
        foreach (var id in changed.OfType<long>().Where(id => id is >= int.MinValue and <= int.MaxValue).Select(id => (int)id))
        {
            // An id already due for fetching isn't added twice. Those moved here leave the check
            // list, which ends up holding just the ids whose cached copy is still valid.
            if (fetch.Contains(id))
                continue;
            fetch.Add(id);
            check.Remove(id);
        }
        return fetch.Count > 0 ? await DoActualEventRefresh(fetch, check) : Known(check);
    }

    private async Task<List<LimitedTimeEvent>?> DoActualEventRefresh(List<int> eventIds, List<int> additionalEventsToReturn)
    {
        var response = await PostAsync("ids/get", DunvelRequestOptions.RequireAuth, ("ids", eventIds));
        var result = ReadEvents(response);
        // On failure result is null: the loop does nothing, cached events stay, and null goes back
        // to the caller.
        foreach (var fetched in result ?? [])
            m_events[fetched.ID] = fetched;
        // The service may return an event that is also in the second list; the filter keeps it
        // from appearing twice.
        result?.AddRange(Known(additionalEventsToReturn.Where(id => !result.Exists(fetched => fetched.ID == id)).ToList()));
        StoreEventsOnDisc();
        return result;
    }

    /// <summary>
    /// A missing "events" list counts as failure and gives null; an empty one is a valid answer and
    /// gives an empty list.
    /// </summary>
    private static List<LimitedTimeEvent>? ReadEvents(IResponse<Error>? response) =>
        response.Json() is { } answer && answer.List("events") is not null
            ? [.. answer.Objects("events").Select(LimitedTimeEvent.CreateFromDataTree).OfType<LimitedTimeEvent>()]
            : null;

    private List<LimitedTimeEvent> Known(List<int> ids) =>
        [.. ids.Select(id => m_events.GetValueOrDefault(id)).OfType<LimitedTimeEvent>()];
}
