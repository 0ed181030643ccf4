/*
 * Posts and reads scores, describing the board in a dictionary sent as the argument
 * "leaderboards". PostScore sends its own request, while the two reading methods only build
 * different dictionaries and share Get. Both routes check the login before sending, because their
 * requests carry the session.
 */
namespace CrumbClub.Online.Deprecated.V1;

/// <summary>The first boards, addressed by name only.</summary>
public sealed class LeaderboardService : PlayerService
{
    private const string c_ranks = "ranks";

    /// <summary>
    /// RequestLeaderboard indexes this map directly, so a new member of ScoreRequestType needs an
    /// entry here, or the call throws even before the login is checked.
    /// </summary>
    private static readonly Dictionary<ScoreRequestType, string> s_scoreRequestMapping = new()
    {
        [ScoreRequestType.All] = "all",
        [ScoreRequestType.UserAndFriends] = "user_and_friends",
        [ScoreRequestType.TopScores] = "all_top",
    };

    public enum ScoreRequestType
    {
        All,
        UserAndFriends,
        TopScores,
    }

    /// <summary>Like all requests here, sends nothing and returns null while nobody is logged in.</summary>
    public async Task<LeaderboardSubmitResult?> PostScore(long score, string leaderboardName, string? scoreMetaData)
    {
        var board = new Dictionary<string, object?> { ["name"] = leaderboardName, ["score"] = score };
        // Null or empty metadata is left out of the request altogether.
        if (!string.IsNullOrEmpty(scoreMetaData))
            board["score_metadata"] = scoreMetaData;
        if (!IsLoggedIn)
            return null;
        // From here on the caller gets a result object; null stands only for a missing login.
        var result = new LeaderboardSubmitResult();
        result.Read(await PostAsync("/leaderboards/post", DunvelRequestOptions.RequireAuth, ("leaderboards", board)));
        return result;
    }

    public Task<LeaderboardReadResult?> RequestLeaderboard(
        ScoreRequestType type,
        string leaderboardName,
        int maxResults,
        bool withPublicUserState,
        bool withScoreMetadata,
        bool forceRetreiveUserPartition) => Get(new Dictionary<string, object?>
        {
            ["name"] = leaderboardName,
            ["type"] = s_scoreRequestMapping[type],
            ["max_results"] = maxResults,
            ["with_states"] = withPublicUserState,
            ["force_get_partition"] = forceRetreiveUserPartition,
            ["score_metadata"] = withScoreMetadata,
        });

    /// <summary>
    /// Sends a list of ranks where RequestLeaderboard sends "max_results", and leaves out
    /// "force_get_partition".
    /// </summary>
    public Task<LeaderboardReadResult?> RequestLeaderboardRanks(
        List<int> ranksToRequest, string leaderboardName, bool withPublicUserState, bool withScoreMetaData) =>
        Get(new Dictionary<string, object?>
        {
            ["name"] = leaderboardName,
            ["type"] = c_ranks,
            ["with_states"] = withPublicUserState,
            ["score_metadata"] = withScoreMetaData,
            ["ranks"] = ranksToRequest,
        });

    /// <summary>
    /// Null has two meanings for callers: nobody is logged in, or RequiredJson found nothing to
    /// read in the answer.
    /// </summary>
    private async Task<LeaderboardReadResult?> Get(Dictionary<string, object?> board)
    {
        if (!IsLoggedIn)
            return null;
        var response = await PostAsync("/leaderboards/get", DunvelRequestOptions.RequireAuth, ("leaderboards", board));
        // An unsuccessful response that still yields JSON gives a result without scores, whose
        // Error tells why.
        return response.RequiredJson() is { } answer ? new LeaderboardReadResult(response!, answer) : null;
    }
}
