using CrumbClub.Core;

namespace CrumbClub.Online;

/// <summary>Sends scores to boards and reads their places. A board has a name, belongs to an event, or both.</summary>
public sealed class LeaderboardService : PlayerService
{
    private static readonly Dictionary<ScoreRequestType, string> s_typeMapper = new()
    {
        [ScoreRequestType.AroundMe] = "all",
        [ScoreRequestType.Leaders] = "all_top",
        [ScoreRequestType.TopRanks] = "ranks",
        [ScoreRequestType.User] = "user",
        [ScoreRequestType.UserAndFriend] = "user_and_friends",
    };

    public enum ScoreRequestType
    {
        AroundMe,
        Leaders,
        TopRanks,
        User,
        UserAndFriend,
    }

    public override string ServiceURLName => "leaderboard";

    public override string ServiceVersionString => "v1";

    /// <summary>What became of the score; null when it was not taken.</summary>
    public async Task<SubmissionResult?> Submit(int score, string? leaderboardName, int? eventId, string? scoreMeta)
    {
        if (!VerifyRequest(leaderboardName, eventId))
            return null;
        var request = new Request(GetServiceURL("score/submit"), DunvelRequestOptions.RequireAuth);
        request.SetArgument("score", score);
        Address(request, leaderboardName, eventId);
        if (!string.IsNullOrEmpty(scoreMeta))
            request.SetArgument("score_metadata", scoreMeta);
        return (await PostAsync(request)).RequiredJson()?.RequiredList("submissions") is [var first, ..]
            ? SubmissionResult.Create(ConvertedValues.AsObject(first))
            : null;
    }

    public async Task<GetScoresResult?> GetScores(
        ScoreRequestType requestType,
        string? leaderboardName,
        int? eventId,
        int? rankPartition,
        bool withPublicState,
        bool withScoreMeta,
        bool withUserPartition,
        int numResults)
    {
        if (!VerifyRequest(leaderboardName, eventId))
            return null;
        var request = new Request(GetServiceURL("score/get"), DunvelRequestOptions.RequireAuth);
        request.SetArgument("lb_type", s_typeMapper[requestType]);
        Address(request, leaderboardName, eventId);
        if (rankPartition is { } partition)
            request.SetArgument("ranks_partition", partition);
        request.SetArgument("with_public_user_state", withPublicState);
        request.SetArgument("score_metadata", withScoreMeta);
        request.SetArgument("force_get_partition_data", withUserPartition);
        request.SetArgument("limit_results", numResults);
        if ((await PostAsync(request)).RequiredJson() is not { } answer)
            return null;
        var info = LeaderboardInfo.Create(answer.RequiredObject("meta"));
        return new GetScoresResult(
            answer.RequiredList("scores").ConvertAll(score => UserScore.Create(ConvertedValues.AsObject(score))), info);
    }

    private static void Address(Request request, string? leaderboardName, int? eventId)
    {
        if (!string.IsNullOrEmpty(leaderboardName))
            request.SetArgument("lb_name", leaderboardName);
        if (eventId is { } id)
            request.SetArgument("event_id", id);
    }

    private bool VerifyRequest(string? leaderboardName, int? eventId)
    {
        var fault = m_userService is null ? "User Service not found."
            : m_userService.CurrentUser is not { } user ? throw new InvalidOperationException("Nobody is logged in.")
            : !user.IsAuthenticated ? StringUtils.Format(
                "User not authenticated. Dunvel ID={0}, alias={1}.", user.DunvelID, user.Alias)
            : string.IsNullOrEmpty(leaderboardName) && eventId is null ? "Learderboard name nor event ID given."
            : null;
        if (fault is not null)
            Log.Error(LogID.DUNVEL, "{0}", fault);
        return fault is null;
    }
}
