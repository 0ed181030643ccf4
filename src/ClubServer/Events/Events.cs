using System.Globalization;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>Tells games what is held and when, and keeps the scores of each event.</summary>
internal sealed class Events(EventSchedule schedule)
{
    private const long c_longestLookBack = 90 * TimeSpan.SecondsPerDay;

    public void AddTo(Endpoints endpoints)
    {
        endpoints.Add("/event/v1/ids/get", Access.Player, Get);
        endpoints.Add("/event/v1/hashes/valid", Access.Player, FindChanged);
        endpoints.Add("/event/v1/submit_score", Access.Player, SubmitScore);
        endpoints.Add("/event/v1/get_ranked_reward", Access.Player, GetRank);
        endpoints.Add("/event/v1/current", Access.Anybody, call =>
            List(schedule.Around(call.Now).FindAll(clubEvent => clubEvent.Start <= call.Now)));
        endpoints.Add("/event/v1/upcoming", Access.Anybody, call =>
            List(schedule.Around(call.Now).FindAll(clubEvent => clubEvent.Start > call.Now)));
        endpoints.Add("/event/v1/between", Access.Anybody, GetBetween);
    }

    /// <summary>
    /// Returns the events with the given ids. Without ids, as games ask before they have read their letters, returns all events.
    /// </summary>
    private JsonObject Get(Call call)
    {
        var wanted = call.List("ids").OfType<long>().ToHashSet();
        return List(schedule.Around(call.Now).FindAll(clubEvent => wanted.Count == 0 || wanted.Contains(clubEvent.Id)));
    }

    private JsonObject FindChanged(Call call)
    {
        var hashes = call.Object("hashes");
        var changed = schedule.Around(call.Now).FindAll(clubEvent =>
            hashes.TryGetValue(clubEvent.Id.ToString(CultureInfo.InvariantCulture), out var hash)
            && hash as string != clubEvent.Hash);
        return new JsonObject { ["changed_hashes"] = changed.ConvertAll<object?>(clubEvent => clubEvent.Id) };
    }

    private JsonObject GetBetween(Call call)
    {
        var until = Math.Clamp(call.Arguments.NumberOr("end_time", call.Now), 0, call.Now + c_longestLookBack);
        var from = Math.Clamp(call.Arguments.NumberOr("start_time", 0), until - c_longestLookBack, until);
        return List(schedule.Between(from, until));
    }

    private JsonObject SubmitScore(Call call)
    {
        var running = schedule.Around(call.Now).Find(clubEvent => clubEvent.Id == call.Number("event_id"));
        return running is not null && running.Start <= call.Now
            ? Scores.Submit(call, Scores.BoardOf(running.Id), call.Arguments)
            : throw new ClubException(Error.EventNotFound, "No such event is running.");
    }

    /// <summary>Parties pay by trophies, not by rank: the reward is empty.</summary>
    private static JsonObject GetRank(Call call)
    {
        var (score, rank) = Scores.Of(call, Scores.BoardOf(call.Number("event_id")));
        return new JsonObject
        {
            ["score"] = score,
            ["rank"] = rank,
            ["reward"] = new JsonObject { ["items"] = new List<object?>() },
        };
    }

    private static JsonObject List(List<ClubEvent> events) => new()
    {
        ["events"] = events.ConvertAll<object?>(clubEvent => clubEvent.Describe()),
    };
}
