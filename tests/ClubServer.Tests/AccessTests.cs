/*
 * Sends requests to a test server and checks which it answers and which error the others get. Each
 * test starts with its own TestClub and disposes it at the end. The first test signs its request
 * by hand, so that it can spoil one piece at a time; the others hand a path and fields to the
 * helpers of the club and its players.
 */
using CrumbClub.Online;

namespace CrumbClub.ClubServer.Tests;

public sealed class AccessTests
{
    /// <summary>
    /// Signed as these exact bytes and pasted unchanged into the body, so both uses must share one
    /// text.
    /// </summary>
    private const string c_message = $$"""{"app_version":"1.0.0","nonce":"{{TestClub.Nonce}}"}""";

    private static string Hash => RequestSignature.Sign(TestClub.Key, System.Text.Encoding.UTF8.GetBytes(c_message));

    [Fact]
    public void OnlyWhatAGameSignedIsAnswered()
    {
        using var club = new TestClub();
        var hash = Hash;
        var body = $$"""{"msg":{{c_message}},"key":"crumb-club","hash":"{{hash}}"}""";

        // The untouched request has to succeed, or a server that refuses everything would pass the
        // cases below.
        Assert.Equal(club.Now, club.Send("/time", body, TestClub.Nonce, hash).Number("utc"));
        Assert.All(
            new (string Body, string Nonce, string Hash)[]
            {
                (body.Replace("1.0.0", "1.0.1"), TestClub.Nonce, hash),
                (body, new string('1', 64), hash),
                (body, TestClub.Nonce, new string('0', 40)),
                (body.Replace(hash, ""), TestClub.Nonce, ""),
                (body.Replace("crumb-club", "other-club"), TestClub.Nonce, hash),
                (c_message, TestClub.Nonce, hash),
                ("", TestClub.Nonce, hash),
            },
            forged => Assert.Equal(Error.Unknown, TestClub.ErrorOf(club.Send("/time", forged.Body, forged.Nonce, forged.Hash))));
    }

    [Fact]
    public void WhatSomebodyHasRecordedWorksNoSecondTime()
    {
        using var club = new TestClub();
        var (mia, tom) = (club.Join(), club.Join());
        // 100,000 minutes are about 69 days, so the gift outlasts the 29 days that pass below.
        JsonObject gift = new()
        {
            ["session_id"] = mia.Session,
            ["content"] = new JsonObject { ["kind"] = "gift" },
            ["type"] = 100,
            ["user_id"] = tom.Id,
            ["expiry_mins"] = 100_000,
        };
        Assert.Equal(Error.None, TestClub.ErrorOf(club.Replay("/inbox/v1.1/send_message/user", gift)));
        Assert.Equal(Error.Unknown, TestClub.ErrorOf(club.Replay("/inbox/v1.1/send_message/user", gift)));
        club.Restart();
        club.Clock.Advance(29 * 24 * 3600);
        mia.Ask("/user/alias", new() { ["alias"] = "Mia" });
        Assert.Equal(Error.Unknown, TestClub.ErrorOf(club.Replay("/inbox/v1.1/send_message/user", gift)));
        // The error alone doesn't show that nothing was delivered; the count of one does.
        Assert.Single(tom.Letters("gift"));
    }

    [Fact]
    public void EveryFaultIsAnAnswerThatGamesUnderstand()
    {
        using var club = new TestClub();
        var player = club.Join();

        Assert.Equal(Error.Unknown, TestClub.ErrorOf(club.Ask("/no/such/path")));
        Assert.Equal(Error.Unknown, TestClub.ErrorOf(player.Ask("/user/alias", new() { ["alias"] = 5 })));
        Assert.Equal(Error.InvalidSession, TestClub.ErrorOf(club.Ask("/user/alias", new() { ["alias"] = "Mia" })));
        // The copy carries the token as its session, while the player itself keeps the valid one
        // for the next request.
        Assert.Equal(Error.InvalidSession, TestClub.ErrorOf((player with { Session = player.Token }).Ask("/inbox/v1.2/get")));
        // 1e300 is valid JSON but far beyond a 64-bit integer, which ends near 9.2e18.
        Assert.Equal(Error.InternalError, TestClub.ErrorOf(player.Ask("/inbox/v1.1/set_read/user", new() { ["id"] = 1e300 })));
    }

    [Fact]
    public void GamesAreSentToWhereTheyFoundTheClubAndOldOnesToTheUpdate()
    {
        using var club = new TestClub();
        JsonObject old = new() { ["app_version"] = "0.9" };
        // Version 0.9 still gets the handshake and the settings with the update address; of these
        // three requests, only the last is refused.
        Assert.Equal("http://club.test:5080", club.Replay("/handshake", old).Text("address"));
        var settings = club.Replay("/app_config/get", old).List("resources").Cast<JsonObject>()
            .Single(resource => resource.Text("resource_name") == "game_settings").Object("key_values");
        Assert.Equal(TestClub.UpdateAddress, settings.Text("update_address"));
        Assert.Equal(Error.OldAppVersion, TestClub.ErrorOf(club.Replay("/time", old)));
    }
}
