/*
 * Checks that the club's files survive trouble: kills, damage, restored copies, a spoilt key, a
 * full disk and requests that fail halfway. Several tests copy the folder of a running TestClub,
 * spoil or shorten the copy, open a second ClubService on it with club.Open and ask that one what
 * it still knows. Others look at undoing: a refused request must leave nothing behind, even when
 * many run at the same time.
 */
using CrumbClub.Online;

namespace CrumbClub.ClubServer.Tests;

public sealed class StorageTests
{
    /// <summary>
    /// Responses are numbered from 0, so "Soup?" takes 0 and 1, but "Cake?" only 0. A vote of 1 for
    /// "Cake?" therefore makes a request fail after its valid first part.
    /// </summary>
    private const string c_poll = """
        [{"event": {"id": 5}, "poll": {"data": [{"name": "Soup?", "responses": ["yes", "no"]}, {"name": "Cake?", "responses": ["yes"]}]}}]
        """;

    [Fact]
    public void WhateverWasAnsweredIsThereAfterAKill()
    {
        using var club = new TestClub();
        var player = club.Join();
        for (var i = 0; i < 40; i++)
        {
            player.Ask("/user/alias", new() { ["alias"] = $"Mia {i}" });
            // Later, a half-written change may stand at the end of the log.
            Assert.Equal($"Mia {i}", NameAfterKill(club, player, lostBytes: 0));
        }
        // Cuts between 0 and 5,723 bytes (59 × 97) off the log. The uneven step lets a cut fall in
        // the middle of a change.
        var names = Enumerable.Range(0, 60).Select(i => NameAfterKill(club, player, lostBytes: i * 97)).ToList();
        Assert.Equal("Mia 39", names[0]);
        // The prefix admits "Mia 30" to "Mia 39": a cut may cost the last changes, but not the
        // whole log.
        Assert.All(names, name => Assert.StartsWith("Mia 3", name));
    }

    [Theory]
    [InlineData(100)]
    [InlineData(5000)]
    public void ADamagedDatabaseIsPutAsideAndTheClubOpens(int from)
    {
        using var club = new TestClub();
        var player = club.Join();
        // Closing the club brings the log's changes into club.db, so the damage below hits current
        // data.
        club.Restart();
        var copy = Copy(club);
        using (var file = File.OpenWrite(Path.Combine(copy, "club.db")))
        {
            // OpenWrite doesn't truncate, so 20,000 bytes are overwritten in place. Starting at
            // 100 leaves SQLite's file header, the first 100 bytes, as it was.
            file.Position = from;
            file.Write(new byte[20_000].Select((_, i) => (byte)(i * 7)).ToArray());
        }
        // Intact pages in a log could hide the damage.
        File.Delete(Path.Combine(copy, "club.db-wal"));

        using (var service = club.Open(copy))
        {
            // The club answers properly, but it no longer knows the player, so the session is
            // refused as invalid.
            Assert.Equal(Error.InvalidSession, TestClub.ErrorOf(
                TestClub.Ask(service, "/inbox/v1.2/get", new() { ["session_id"] = player.Session })));
            // Friends know each other by their numbers, so a stranger must not get one of them.
            var stranger = TestClub.Ask(service, "/user/login/create", new() { ["login"] = new JsonObject { ["type"] = "guid" } });
            Assert.NotInRange(stranger.Object("user").Number("id"), player.Id - 1000, player.Id + 1000);
        }
        Assert.True(File.Exists(Path.Combine(copy, "club.db.damaged")));
        Directory.Delete(copy, recursive: true);
    }

    [Fact]
    public void ClubsHaveNoNumbersInCommon()
    {
        using var club = new TestClub();
        using var other = new TestClub();
        var player = club.Join();
        Assert.NotInRange(other.Join().Id, player.Id - 1000, player.Id + 1000);

        // Clubs used to begin at the same number, and to count on from there.
        club.Restart(static database =>
        {
            // Only one player has joined, so giving the whole table a single id breaks no
            // uniqueness.
            database.Run($"UPDATE players SET id = 1000");
            // SQLite keeps the last AUTOINCREMENT number here, so plain counting would go on with
            // 1001. The reopened club must give out numbers from User.FirstUnique up instead.
            database.Run($"UPDATE sqlite_sequence SET seq = 1000 WHERE name = 'players'");
        });
        Assert.InRange(club.Join().Id, User.FirstUnique, int.MaxValue);
    }

    [Fact]
    public void AClubRestoredFromYesterdayGivesNoFormerNumberToAStranger()
    {
        using var club = new TestClub();
        club.Join();
        // Taken before the three join, so the copy knows nothing of them, and plain counting would
        // give their ids to the next who come.
        var yesterday = Copy(club);
        var today = Enumerable.Range(0, 3).Select(_ => club.Join()).ToList();
        using (var service = club.Open(yesterday))
        {
            JsonObject login = new() { ["login"] = new JsonObject { ["type"] = "guid", ["token"] = today[0].Token } };
            Assert.Equal(Error.LoginIncorrect, TestClub.ErrorOf(TestClub.Ask(service, "/user/login/login", login)));
            JsonObject anybody = new() { ["login"] = new JsonObject { ["type"] = "guid" } };
            var strangers = today.ConvertAll(_ => TestClub.Ask(service, "/user/login/create", anybody).Object("user").Number("id"));
            Assert.Empty(strangers.Intersect(today.Select(player => player.Id)));
        }
        Directory.Delete(yesterday, recursive: true);
    }

    [Theory]
    [InlineData("")]
    [InlineData("00112233")]
    [InlineData("not a key")]
    public void ADamagedKeyLetsNobodyInButTheClubOpens(string content)
    {
        using var club = new TestClub();
        var player = club.Join();
        // "00112233" is proper hex but only four bytes, and "not a key" isn't hex at all. The club
        // meets the new content when it is opened again.
        File.WriteAllText(Path.Combine(club.Folder, "logins.key"), content);
        club.Restart();
        // The old session is refused, while Join, which includes a login, still succeeds.
        Assert.Equal(Error.InvalidSession, TestClub.ErrorOf(player.Ask("/inbox/v1.2/get")));
        Assert.NotEqual(player.Id, club.Join().Id);
    }

    [Fact]
    public async Task AFullDiskFailsOnlyWhatDoesNotFit()
    {
        var database = new ClubDatabase(null);
        using var turns = new Turns(database);
        database.Run($"PRAGMA max_page_count = 100");
        // Twenty turns are queued together. Numbers 0, 4, 8, 12 and 16 bring a million bytes, too
        // much for 100 pages, so failures stand between turns that fit.
        var asked = Enumerable.Range(0, 20).Select(i => turns.Take(() =>
        {
            database.Run($"INSERT INTO players (salt) VALUES ({new byte[i % 4 == 0 ? 1_000_000 : 10]})");
            return [];
        })).ToList();
        // Awaiting WhenAll alone would throw for the failed turns. WhenAny only waits until it has
        // ended, so that the tasks can be looked at one by one.
        await Task.WhenAny(Task.WhenAll(asked));

        Assert.All(asked.Where((_, i) => i % 4 == 0), turn => Assert.IsType<SqlException>(turn.Exception!.InnerException));
        // What the callers were told has to match what is stored: a failed turn leaves no row and
        // takes no neighbour's row with it.
        Assert.Equal(asked.Count(turn => turn.IsCompletedSuccessfully), database.Number($"SELECT count(*) FROM players"));
    }

    [Fact]
    public void ARefusedRequestChangesNothing()
    {
        using var club = new TestClub(polls: c_poll);
        var player = club.Join();
        JsonObject vote = new() { ["event_id"] = 5, ["response"] = new JsonObject { ["Soup?"] = 1, ["Cake?"] = 1 } };

        Assert.Equal(Error.Unknown, TestClub.ErrorOf(player.Ask("/poll/v1.2/user/vote", vote)));
        // The vote for "Soup?" was valid, yet it isn't counted either, because the request stands
        // or falls as a whole.
        Assert.Equal([0L, 0L], Soup(player.Ask("/poll/v1.2/results", vote)));
        ((JsonObject)vote["response"]!)["Cake?"] = 0;
        Assert.Equal([0L, 1L], Soup(player.Ask("/poll/v1.2/user/vote", vote)));
        // Sending the same vote again gets the same answer and counts once.
        Assert.Equal([0L, 1L], Soup(player.Ask("/poll/v1.2/user/vote", vote)));
    }

    [Theory]
    [InlineData("/user/alias", "\"alias\":\"T\\ud83dm\"")]
    [InlineData("/user/login/attach", "\"login\":{\"type\":\"facebook\",\"token\":\"T\\ud83dm\"}")]
    public void WhatCannotBeAnsweredHasNotHappened(string path, string arguments)
    {
        using var club = new TestClub();
        var player = club.Join();
        player.Ask("/user/alias", new() { ["alias"] = "Mia" });
        // With two dollar signs the outermost of the three braces is plain text, so the message
        // begins with a brace and then the arguments. It is typed by hand so that the half
        // surrogate stays an escape.
        var message = $$"""{{{arguments}},"session_id":"{{player.Session}}","app_version":"1.0.0","nonce":"{{TestClub.Nonce}}"}""";
        var hash = RequestSignature.Sign(TestClub.Key, System.Text.Encoding.UTF8.GetBytes(message));

        Assert.NotEqual(Error.None, TestClub.ErrorOf(club.Send(
            path, $$"""{"msg":{{message}},"key":"crumb-club","hash":"{{hash}}"}""", TestClub.Nonce, hash)));
        // A new login shows what was really stored: the alias is still "Mia", and the guid is the
        // only service.
        var user = club.LogIn(player.Token).Object("user");
        Assert.Equal(("Mia", 1), (user.Text("alias"), user.List("services").Count));
    }

    [Fact]
    public void WhoIsRefusedTakesNobodyElseAlong()
    {
        using var club = new TestClub(polls: c_poll);
        var players = Enumerable.Range(0, 40).Select(_ => club.Join()).ToList();
        Parallel.For(0, players.Count, i =>
        {
            // The second response exists for every other player only; the first is written by then.
            var response = new JsonObject { ["Soup?"] = 0, ["Cake?"] = i % 2 };
            players[i].Ask("/poll/v1.2/user/vote", new() { ["event_id"] = 5, ["response"] = response });
        });
        // The 20 players with an even number vote validly. The odd ones fail at "Cake?", and
        // undoing their "Soup?" must not touch the votes that run beside them.
        Assert.Equal([20L, 0L], Soup(players[0].Ask("/poll/v1.2/results", new() { ["event_id"] = 5 })));
    }

    private static List<object?> Soup(JsonObject answer) => ((JsonObject)answer.List("results")[0]!).List("results");

    /// <summary>
    /// Copies the running club's files, cuts lostBytes off the end of the log and logs in to a
    /// second club on the copy to read the alias. The first club runs on untouched, so this can be
    /// repeated. The log must be at least lostBytes long, or SetLength throws.
    /// </summary>
    private static string NameAfterKill(TestClub club, TestPlayer player, int lostBytes)
    {
        var copy = Copy(club);
        using (var log = File.OpenWrite(Path.Combine(copy, "club.db-wal")))
            log.SetLength(log.Length - lostBytes);
        using (var service = club.Open(copy))
        {
            var login = new JsonObject { ["type"] = "guid", ["token"] = player.Token };
            var answer = TestClub.Ask(service, "/user/login/login", new() { ["login"] = login });
            Directory.Delete(copy, recursive: true);
            return answer.Object("login").Object("user").Text("alias");
        }
    }

    /// <summary>The files as a killed club leaves them.</summary>
    private static string Copy(TestClub club)
    {
        var copy = Directory.CreateTempSubdirectory("crumb-club-killed-").FullName;
        // The -shm file is SQLite's index of the log and is rebuilt from it, so the copy opens
        // without it.
        foreach (var path in Directory.GetFiles(club.Folder).Where(path => !path.EndsWith("-shm", StringComparison.Ordinal)))
        {
            // The club still has its files open for writing, so the reader must allow that sharing
            // or the opening can be refused.
            using var source = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            using var target = File.Create(Path.Combine(copy, Path.GetFileName(path)));
            source.CopyTo(target);
        }
        return copy;
    }
}
