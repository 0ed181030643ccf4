/*
 * Exercises what the club keeps for its players: public texts, private states, rewards, blobs and
 * scores. Each test opens its own TestClub, lets players join, sends requests through Ask and
 * judges the JSON that comes back, so nothing carries over between tests. Within a test the order
 * of requests matters, since later answers depend on what earlier ones stored. Where a request is
 * repeated, a local function at the end of the test wraps it.
 */
using CrumbClub.Online;

namespace CrumbClub.ClubServer.Tests;

public sealed class KeepingTests
{
    [Theory]
    [InlineData("/public_user_storage/v1/public/storage/")]
    [InlineData("/public/user/state/")]
    public void EverybodyMayReadAPublicText(string path)
    {
        using var club = new TestClub();
        var player = club.Join();
        player.Ask(path + "update", new() { ["state"] = "it's \"me\" ☕ '; DROP TABLE players" });

        // The answer keeps the order of the ids asked for and leaves out 77,777, whom the club
        // doesn't know. Id 1 has a state although this test never stored one.
        var states = club.Ask(path + "get", new() { ["users"] = new List<object?> { player.Id, 1, 77_777 } }).List("states");
        Assert.Equal([player.Id, 1], states.Select(state => ((JsonObject)state!).Number("id")));
        Assert.Equal("it's \"me\" ☕ '; DROP TABLE players", ((JsonObject)states[0]!).Text("state"));
        Assert.Contains("Grandma Jo", ((JsonObject)states[1]!).Text("state"));
    }

    /// <summary>Ten times what a game writes and asks for is too much; twice as much isn't.</summary>
    [Fact]
    public void NobodyFillsTheClub()
    {
        using var club = new TestClub();
        var player = club.Join();
        const string Texts = "/public_user_storage/v1/public/storage/";
        // Four requests get the same two lengths: 4,000 characters are refused, 800 are taken. The
        // last one leaves the player with a blob.
        foreach (var (path, key) in new[] { (Texts + "update", "state"), ("/public/user/state/update", "state"), ("/user/alias", "alias"), ("/blob/get_new", "type") })
        {
            Assert.Equal(Error.LimitExceeded, TestClub.ErrorOf(player.Ask(path, new() { [key] = new string('x', 4000) })));
            Assert.Equal(Error.None, TestClub.ErrorOf(player.Ask(path, new() { [key] = new string('x', 800) })));
        }

        Assert.Equal(Error.LimitExceeded, TestClub.ErrorOf(club.Ask(Texts + "get", Players(3000))));
        // Of the ids from player.Id to player.Id + 299 only the first has a state, and the others
        // are left out without an error.
        Assert.Single(club.Ask(Texts + "get", Players(300)).List("states"));

        // Starts at one because the loop above already got a blob. The range check fails the test
        // after 2,000 if no refusal comes, so the loop can't run forever.
        var blobs = 1;
        while (TestClub.ErrorOf(player.Ask("/blob/get_new", new() { ["type"] = "save" })) == Error.None)
            Assert.InRange(++blobs, 0, 2000);

        JsonObject Players(int count) => new() { ["users"] = Enumerable.Range(0, count).Select(i => (object?)(player.Id + i)).ToList() };
    }

    [Fact]
    public void APrivateStateIsChangedOnlyByWhoKnowsTheLatest()
    {
        using var club = new TestClub();
        var player = club.Join();
        // Before the first update there is a state object, but an empty one.
        Assert.Empty(player.Ask("/user/state/load", new() { ["state"] = "" }).Object("state"));

        Assert.Equal("v1", Update("", 1).Object("state").Text("version"));
        // The same data sent again on the same base counts as a repeat: the version stays v1 and
        // no conflict arises.
        Assert.Equal("v1", Update("", 1).Object("state").Text("version"));
        Assert.Equal("v2", Update("v1", 2).Object("state").Text("version"));
        // The base v1 is stale and the data is new, so the club changes nothing and answers with
        // what it has, v2 and a = 2. Resolving must then name v2 to get v3.
        var conflict = Update("v1", 3).Object("conflict");
        Assert.Equal(("v2", 2), (conflict.Text("version"), conflict.Object("data").Number("a")));
        Assert.Equal("v3", Update("v2", 3, "resolve").Object("state").Text("version"));
        Assert.Equal(3, player.Ask("/user/state/load").Object("state").Object("data").Number("a"));

        JsonObject Update(string version, int value, string how = "update") => player.Ask($"/user/state/{how}", new()
        {
            ["state"] = new JsonObject { ["version"] = version, ["data"] = new JsonObject { ["a"] = value } },
        });
    }

    [Fact]
    public void ARewardIsPaidOnceAndToItsPlayer()
    {
        using var club = new TestClub();
        var (mia, tom) = (club.Join(), club.Join());
        JsonObject reward = new() { ["user"] = tom.Id, ["amount"] = 3, ["item"] = 9, ["data"] = null };
        JsonObject claim = new() { ["guid"] = mia.Ask("/reward/create", new() { ["reward"] = reward }).Text("guid") };

        // Mia made the reward, yet it is Tom's. Her attempt comes first to show that a refusal
        // doesn't use the reward up.
        Assert.Equal(Error.RewardNotValid, TestClub.ErrorOf(mia.Ask("/reward/award", claim)));
        Assert.Equal(3, ((JsonObject)tom.Ask("/reward/award", claim).List("items")[0]!).Number("amount"));
        Assert.Equal(Error.RewardAlreadyClaimed, TestClub.ErrorOf(tom.Ask("/reward/award", claim)));
    }

    [Fact]
    public void BlobsAreKeptOrDeletedByNumber()
    {
        using var club = new TestClub();
        var (mia, tom) = (club.Join(), club.Join());
        var ids = Enumerable.Range(0, 4).Select(_ => (object?)mia.Ask("/blob/get_new", new() { ["type"] = "save" }).Number("id")).ToList();

        // Without ids the request means all blobs of the type, but only Tom's own, so Mia's four
        // must outlast it.
        tom.Ask("/blob/delete", new() { ["type"] = "save" });
        // Exclusion wins over the list: the first two are named, the first is excluded, so only
        // the second goes.
        mia.Ask("/blob/delete", new() { ["type"] = "save", ["ids"] = ids[..2], ["excluded_ids"] = ids[..1] });
        Assert.Equal([ids[0], ids[2], ids[3]], Left());
        // Without ids all but the excluded go, which leaves the last one.
        mia.Ask("/blob/delete", new() { ["type"] = "save", ["excluded_ids"] = ids[3..] });
        Assert.Equal([ids[3]], Left());

        List<object?> Left() => [.. mia.Ask("/blob/get").List("blobs").Select(blob => (object?)((JsonObject)blob!).Number("id"))];
    }

    [Fact]
    public void ABoardKeepsEverybodysBestScore()
    {
        using var club = new TestClub();
        var players = Enumerable.Range(0, 5).Select(_ => club.Join()).ToList();
        for (var i = 0; i < players.Count; i++)
            Submit(players[i], 10 * (i + 1));
        // A score of 5 doesn't replace the 50: the answer gives the standing best and its rank,
        // and no highscore.
        var worse = Submit(players[4], 5);
        Assert.Equal((1, false, 50), (worse.Number("rank"), worse.Flag("highscore"), worse.Number("score")));

        // The board now holds 50, 40, 30, 20 and 10. The top two are the same even for the player
        // with the lowest score.
        Assert.Equal([50L, 40], Scores(players[0], "all_top", 2));
        // This list is centred on the asker: the second player's 20 comes with one score above it
        // and one below.
        Assert.Equal([30L, 20, 10], Scores(players[1], "all", 3));
        Assert.Equal([20L], Scores(players[1], "user", 3));
        // Here ranks are named one by one. They count from one, so 2 and 4 are the scores 40 and
        // 20.
        var old = players[0].Ask("/leaderboards/get", new()
        {
            ["leaderboards"] = new JsonObject { ["name"] = "cakes", ["type"] = "ranks", ["ranks"] = new List<object?> { 2, 4 } },
        });
        Assert.Equal([40L, 20], old.List("leaderboard").Select(score => ((JsonObject)score!).Number("score")));

        static JsonObject Submit(TestPlayer player, int score) => (JsonObject)player.Ask(
            "/leaderboard/v1/score/submit", new() { ["score"] = score, ["lb_name"] = "cakes" }).List("submissions")[0]!;

        static IEnumerable<long> Scores(TestPlayer player, string type, int limit) => player.Ask(
            "/leaderboard/v1/score/get", new() { ["lb_type"] = type, ["lb_name"] = "cakes", ["limit_results"] = limit })
            .List("scores").Select(score => ((JsonObject)score!).Number("score"));
    }
}
