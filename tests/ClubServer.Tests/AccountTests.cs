using System.Text;
using CrumbClub.Online;

namespace CrumbClub.ClubServer.Tests;

public sealed class AccountTests
{
    [Theory]
    [InlineData("")]
    [InlineData("a\0b")]
    [InlineData("ميا 🐈 '\"")]
    public void EveryNameIsKept(string name)
    {
        using var club = new TestClub();
        var player = club.Join();
        player.Ask("/user/alias", new() { ["alias"] = name });
        Assert.Equal(name, club.LogIn(player.Token).Object("user").Text("alias"));
    }

    [Fact]
    public void AnAccountOutlivesTheClubAndItsFilesGiveNoLoginAway()
    {
        using var club = new TestClub();
        var player = club.Join();
        Assert.Equal("Mia", player.Ask("/user/alias", new() { ["alias"] = " Mia " }).Text("alias"));

        club.Restart();
        var user = club.LogIn(player.Token).Object("user");
        Assert.Equal((player.Id, "Mia"), (user.Number("id"), user.Text("alias")));
        Assert.NotEmpty(player.Letters());

        foreach (var file in Directory.GetFiles(club.Folder))
        {
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var bytes = new byte[stream.Length];
            stream.ReadExactly(bytes);
            var text = Encoding.Latin1.GetString(bytes);
            Assert.DoesNotContain(player.Token, text);
            Assert.DoesNotContain(player.Session, text);
        }
    }

    [Fact]
    public void NobodyGetsInByAnotherPlayersNumber()
    {
        using var club = new TestClub();
        var (one, other) = (club.Join(), club.Join());
        var seal = one.Token[one.Token.LastIndexOf('.')..];
        foreach (var token in new[] { $"{other.Id}.0{seal}", $"{other.Id}", "", "0", other.Session, $"1{seal}" })
        {
            Assert.Equal(Error.LoginIncorrect, TestClub.ErrorOf(club.Ask(
                "/user/login/login", new() { ["login"] = new JsonObject { ["type"] = "guid", ["token"] = token } })));
        }
    }

    /// <summary>Older clubs have bound the issued login to the new account, and found that one from then on.</summary>
    [Fact]
    public void WhoReplaysALoginTakesNobodysAccount()
    {
        using var club = new TestClub();
        var (mia, eve) = (club.Join(), club.Join());
        JsonObject login = new() { ["login"] = new JsonObject { ["platform"] = "android", ["type"] = "guid", ["token"] = mia.Token } };
        Assert.Equal(mia.Id, club.Replay("/user/login/login", login).Object("login").Object("user").Number("id"));
        Assert.Equal(Error.CreateAccountFailed, TestClub.ErrorOf(club.Replay("/user/login/create", login)));
        Assert.Equal(Error.BindFailed, TestClub.ErrorOf(eve.Ask("/user/login/attach", login)));

        club.Restart(database => database.Run($"""
            INSERT INTO identities (type, token_hash, player, is_primary)
            VALUES ({Identity.Guid}, {new Identity(Identity.Guid, mia.Token).Print}, {eve.Id}, {true})
            """));
        Assert.Equal(mia.Id, club.LogIn(mia.Token).Object("user").Number("id"));
    }

    [Fact]
    public void AnAccountCanHaveSeveralLoginsButALoginOnlyOneAccount()
    {
        using var club = new TestClub();
        var (player, other) = (club.Join(), club.Join());
        JsonObject login = new() { ["login"] = new JsonObject { ["type"] = "facebook", ["token"] = "from elsewhere" } };

        var attached = player.Ask("/user/login/attach", login).Object("login").Object("user").List("services");
        Assert.Equal([player.Token, "from elsewhere"], attached.Select(service => ((JsonObject)service!).Text("token")));
        Assert.Equal(player.Id, club.LogIn("from elsewhere", "facebook").Object("user").Number("id"));
        Assert.Equal(Error.BindFailed, TestClub.ErrorOf(other.Ask("/user/login/attach", login)));
        Assert.Equal(Error.UpgradeAccountFailed, TestClub.ErrorOf(other.Ask("/user/login/upgrade", login)));

        var upgraded = player.Ask("/user/login/upgrade", login).Object("login").Object("user").List("services");
        Assert.Equal([false, true], upgraded.Select(service => ((JsonObject)service!).ContainsKey("primary")));
        Assert.Equal(player.Id, club.LogIn(player.Token).Object("user").Number("id"));
    }

    [Fact]
    public void WhoFindsAnAccountByItsDeviceLearnsNoLogin()
    {
        using var club = new TestClub();
        var player = club.Join();
        player.Ask("/device/set", new() { ["device_id_type"] = "odin1_id", ["device_identifier"] = "tablet" });

        var found = club.Ask("/user/v1/device/find", new() { ["device"] = new JsonObject { ["id"] = "tablet", ["type"] = "odin1_id" } });
        var user = Assert.IsType<JsonObject>(Assert.Single(found.List("users")));
        Assert.Equal(player.Id, user.Number("id"));
        Assert.Equal("", ((JsonObject)user.List("services")[0]!).Text("token"));
    }

    [Fact]
    public void ACrowdOnOneDeviceMakesNoEndlessAnswer()
    {
        using var club = new TestClub();
        for (var i = 0; i < 60; i++)
            club.Join().Ask("/device/set", new() { ["device_id_type"] = "odin1_id", ["device_identifier"] = "tablet" });
        var found = club.Ask("/user/v1/device/find", new() { ["device"] = new JsonObject { ["id"] = "tablet", ["type"] = "odin1_id" } });
        Assert.InRange(found.List("users").Count, 5, 30);

        var (player, logins) = (club.Join(), 0);
        while (TestClub.ErrorOf(player.Ask("/user/login/attach", Another(logins))) == Error.None)
            Assert.InRange(++logins, 1, 100);

        static JsonObject Another(int token) => new() { ["login"] = new JsonObject { ["type"] = "facebook", ["token"] = $"{token}" } };
    }

    [Fact]
    public void AProofThatCannotBeCheckedOpensNothing()
    {
        using var club = new TestClub();
        JsonObject proof = new() { ["player_id"] = "G:1", ["timestamp"] = 1, ["salt"] = "s", ["signature"] = "s" };
        JsonObject claim = new() { ["type"] = "apple_game_centre", ["payload"] = proof, ["platform"] = "android" };

        Assert.Equal(Error.CreateAccountFailed, TestClub.ErrorOf(club.Ask("/user/v1/create", claim)));
        Assert.Equal(Error.LoginFailed, TestClub.ErrorOf(club.Ask("/user/v1/login", claim)));
    }
}
