/*
 * Talks to the service about scores and ranked rewards, and reads the public lists of events. The
 * player's calls first check IsLoggedIn and send nothing without it. The public lists all pass
 * through GetPublicEvents, which refreshes events already in m_events but adds none.
 */
namespace CrumbClub.Online;

public sealed partial class LimitedTimeEventService
{
    /// <summary>Sends the player's score; null, and nothing sent, while nobody is logged in.</summary>
    public async Task<LeaderboardSubmitResult?> SubmitScoreForEvent(
        LimitedTimeEvent limitedTimeEvent, long score, string? scoreMetaData)
    {
        if (!IsLoggedIn)
            return null;
        var request = new Request(GetServiceURL("submit_score"), DunvelRequestOptions.RequireAuth);
        request.SetArgument("score", score);
        request.SetArgument("event_id", limitedTimeEvent.ID);
        // Metadata is optional, so the key is left out altogether when there is no text.
        if (!string.IsNullOrEmpty(scoreMetaData))
            request.SetArgument("score_metadata", scoreMetaData);
        var result = new LeaderboardSubmitResult();
        result.Read(await PostAsync(request));
        return result;
    }

    public async Task<RankedRewardResult?> GetRankedRewardData(LimitedTimeEvent limitedTimeEvent)
    {
        if (!IsLoggedIn)
            return null;
        var response = await PostAsync(
            "get_ranked_reward", DunvelRequestOptions.RequireAuth, ("event_id", limitedTimeEvent.ID));
        // Null means that the request failed. A successful answer lacking score, rank or reward
        // still gives an object, holding only the status.
        return response is { IsSuccessful: true }
            ? RankedRewardResult.CreateFromDataTree(response.Json(), response.Status)
            : null;
    }

    /// <summary>The running or the upcoming events. Needs no login; null when the service could not be asked.</summary>
    public Task<List<LimitedTimeEvent>?> GetCurrentEventsUnAuthed() => GetPublicEvents("current");

    /// <inheritdoc cref="GetCurrentEventsUnAuthed"/>
    public Task<List<LimitedTimeEvent>?> GetUpcomingEventsUnAuthed() => GetPublicEvents("upcoming");

    /// <summary>The events between two moments in seconds since 1970; 0 leaves an end open.</summary>
    public Task<List<LimitedTimeEvent>?> GetPastEventsUnAuthed(long startTime, long endTime)
    {
        // A bound of 0 or less is not sent: (0, 500) posts only "end_time" = 500.
        var range = new List<(string, object?)>();
        if (startTime > 0)
            range.Add(("start_time", startTime));
        if (endTime > 0)
            range.Add(("end_time", endTime));
        return GetPublicEvents("between", [.. range]);
    }

    private async Task<List<LimitedTimeEvent>?> GetPublicEvents(string path, params (string Key, object? Value)[] range)
    {
        var events = ReadEvents(await PostAsync(path, DunvelRequestOptions.NoVerification, range));
        // With 1 and 2 cached and 2 and 3 received, event 2 is replaced and 3 is only returned.
        // The cache thus stays limited to events that were loaded or asked for by id. A failed
        // request gives an empty list here, so nothing is stored.
        var known = events?.FindAll(found => m_events.ContainsKey(found.ID)) ?? [];
        foreach (var changed in known)
            m_events[changed.ID] = changed;
        if (known.Count > 0)
            StoreEventsOnDisc();
        return events;
    }
}
