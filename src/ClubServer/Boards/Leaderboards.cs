using CrumbClub.Core;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>Leaderboards by name or event. They are never reset, and all players share one partition.</summary>
internal sealed class Leaderboards
{
    private const long c_mostScores = 200;

    public void AddTo(Endpoints endpoints)
    {
        endpoints.Add("/leaderboards/post", Access.Player, call =>
            Scores.Submit(call, call.Object("leaderboards").Text("name"), call.Object("leaderboards")));
        endpoints.Add("/leaderboards/get", Access.Player, GetOld);
        endpoints.Add("/leaderboard/v1/score/submit", Access.Player, call =>
            Scores.Submit(call, BoardOf(call), call.Arguments));
        endpoints.Add("/leaderboard/v1/score/get", Access.Player, Get);
    }

    private static JsonObject GetOld(Call call)
    {
        var question = call.Object("leaderboards");
        var scores = Ask(
            call, question.Text("name"), question.Text("type"), question.NumberOr("max_results", 0),
            question.TryGetValue("ranks", out var ranks) ? JSON.Serialise(ranks) : null,
            question.Flag("with_states"), question.Flag("score_metadata"));
        return new JsonObject
        {
            ["leaderboard"] = scores,
            ["meta"] = new JsonObject { ["num_partition"] = 1 },
            ["user_partition"] = 0,
        };
    }

    private static JsonObject Get(Call call) => new()
    {
        ["scores"] = Ask(
            call, BoardOf(call), call.Text("lb_type"), call.Arguments.NumberOr("limit_results", 0), ranks: null,
            call.Arguments.Flag("with_public_user_state"), call.Arguments.Flag("score_metadata")),
        ["meta"] = new JsonObject { ["num_partition"] = 1 },
    };

    private static List<object?> Ask(
        Call call, string board, string type, long limit, string? ranks, bool withState, bool withMetadata)
    {
        limit = limit is > 0 and < c_mostScores ? limit : c_mostScores;
        var firstRank = type == "all" ? Math.Max(1, Scores.Of(call, board).Rank - (limit / 2)) : 1;
        // Friendships are stored by the games, not here, so only the player's own scores can be selected.
        var onlyOwn = type is "user" or "user_and_friends";
        return [.. Scores.List(call, board, limit, firstRank, onlyOwn, ranks, withState, withMetadata)];
    }

    /// <summary>The board's id, for a name, for an event, or for a further board of an event if both are given.</summary>
    private static string BoardOf(Call call)
    {
        var name = call.Arguments.TextOr("lb_name", "");
        if (!call.Arguments.ContainsKey("event_id"))
            return name.Length > 0 ? name : throw new ClubException(Error.LeaderboardInvalid, "Which leaderboard?");
        var board = Scores.BoardOf(call.Number("event_id"));
        return name.Length > 0 ? $"{board}:{name}" : board;
    }
}
