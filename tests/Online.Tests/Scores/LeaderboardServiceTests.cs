/*
 * Checks both generations of leaderboards and the sorting of scores. The tests log in, set the
 * answer for a path, run a call and compare the arguments sent and the result. The two services
 * treat bad entries differently: the newer one leaves null in their place, the older one drops
 * them, so only the newer one's indices match the answer.
 */
using V1 = CrumbClub.Online.Deprecated.V1;

namespace CrumbClub.Online.Tests;

public sealed class LeaderboardServiceTests : OnlineTest
{
    [Fact]
    public async Task ScoresGoToABoardAndPlacesComeBack()
    {
        var boards = await LoggedIn<LeaderboardService>(("Leaderboard", "1.1"));
        // With neither a board nor an event there is nowhere to send the score. The result is null
        // and no request goes out.
        Assert.Null(await Run(boards.Submit(100, "", null, "")));
        Assert.Empty(Service.NewPaths);
        Service.Answer("/leaderboard/v1/score/submit", """{"submissions":[{"name":"b","rank":1,"highscore":"TRUE","score":"77","partition":null},{}]}""");
        // Event 0 counts as given, unlike null. The empty texts are left out of the arguments.
        var result = await Run(boards.Submit(100, "", 0, ""));
        Assert.Equal("""{"score":100,"event_id":0}""", Service.Last.Arguments);
        // "TRUE" and "77" are read from text. Only the first submission is returned, so the empty
        // one after it does no harm.
        Assert.Equal(new SubmissionResult("b", 1, true, 77, 0, null), result);

        Service.Answer("/leaderboard/v1/score/get", """{"scores":[{"user_id":1,"alias":"A","score":5},{"user_id":2,"alias":"B","score":[]}],"meta":{"reset_seconds":3,"reset_time":5}}""");
        var places = await Run(boards.GetScores(LeaderboardService.ScoreRequestType.TopRanks, "b", null, null, false, true, false, 0));
        Assert.Equal("""{"lb_type":"ranks","lb_name":"b","with_public_user_state":false,"score_metadata":true,"force_get_partition_data":false,"limit_results":0}""", Service.Last.Arguments);
        Assert.Equal(["A", null], places!.Scores.Select(score => score?.UserAlias));
        // This meta isn't enough for the board's details, yet the scores arrive all the same.
        Assert.Null(places.LeaderboardInfo);

        CoreObjectManager.ServiceManager!.GetService<UserService>()!.Logout();
        // Once logged out, a score is refused with an exception, not with the null that a missing
        // board gives.
        await Assert.ThrowsAsync<InvalidOperationException>(() => Run(boards.Submit(100, "b", null, "")));
    }

    [Fact]
    public async Task TheOlderBoardsSkipWhatTheyCannotRead()
    {
        var boards = await LoggedIn<V1.LeaderboardService>(("Leaderboard", "1.0"));
        // The second score has too little to be read and is dropped. The partition 12.0 is no
        // whole number in JSON and becomes null. 0.9 seconds are cut to 0, so the board counts as
        // expired, and 40000 wraps in a short to 40000 - 65536 = -25536.
        Service.Answer("/leaderboards/get", """{"leaderboard":[{"user_id":1,"score":5,"alias":"A","rank":1,"partition":12.0},{"user_id":2}],"meta":{"reset_time":"2026-01-02 03:04:05","reset_seconds":0.9,"num_partition":40000}}""");
        var board = await Run(boards.RequestLeaderboard(V1.LeaderboardService.ScoreRequestType.TopScores, "b", 10, true, false, false));
        Assert.Equal("""{"leaderboards":{"name":"b","type":"all_top","max_results":10,"with_states":true,"force_get_partition":false,"score_metadata":false}}""", Service.Last.Arguments);
        Assert.Equal(("A", null), (Assert.Single(board!.Scores).Alias, board.Scores[0].Partition));
        Assert.Equal((0, true, (short)-25536), (board.ResetSeconds, board.IsExpired, board.NumPartitions));
        Assert.Equal(new DateTime(2026, 1, 2, 3, 4, 5, DateTimeKind.Utc), board.ResetTime.ToUniversalTime());

        var places = await Run(boards.RequestLeaderboardRanks([1, 5], "b", withPublicUserState: true, withScoreMetaData: false));
        Assert.Equal("""{"leaderboards":{"name":"b","type":"ranks","with_states":true,"score_metadata":false,"ranks":[1,5]}}""", Service.Last.Arguments);
        Assert.Single(places!.Scores);

        Service.Answer("/leaderboards/post", "{}");
        // An object without submissions gives an empty result, not a failure.
        Assert.Empty((await Run(boards.PostScore(5, "b", "x")))!.Submissions);
        Assert.Equal("""{"leaderboards":{"name":"b","score":5,"score_metadata":"x"}}""", Service.Last.Arguments);
        Service.Answer("/leaderboards/post", """{"submissions":[{"name":"b","rank":1,"highscore":true,"score":5,"partition":70000},{"name":"b"}]}""");
        var cut = (await Run(boards.PostScore(5, "b", "")))!;
        // 70000 wraps to 70000 - 65536 = 4464. The incomplete second entry sets the error, but the
        // one read before it is kept, so a caller has to look at both.
        Assert.Equal((4464, Error.Unknown), (Assert.Single(cut.Submissions).Partition!.Value, cut.Error!.ResponseErrorCode));
        Service.Answer("/leaderboards/post", "[]");
        // A list at the root can't be read as a result at all and throws.
        await Assert.ThrowsAsync<FormatException>(() => Run(boards.PostScore(5, "b", "")));
    }

    [Fact]
    public void SortingLeavesTheGivenListAlone()
    {
        List<UserScore> scores = [.. new[] { 5, 9, 7 }.Select(score => new UserScore(1, "", score, null, null, null, null, null))];
        Assert.Equal([9, 7, 5], ScoreUtility.Sort(scores, sortByDesc: true).Select(score => score.Score));
        Assert.Equal([5, 7, 9], ScoreUtility.Sort(scores, sortByDesc: false).Select(score => score.Score));
        // 9 is still in the middle, so sorting works on a list of its own.
        Assert.Equal(9, scores[1].Score);
    }
}
