namespace CrumbClub.Online.Tests;

public sealed class AuthServiceTests : OnlineTest
{
    [Fact]
    public async Task ALoginMakesTheAccountThePlayerS()
    {
        var manager = Open(("Auth", "1.0"));
        var (auth, users) = (manager.GetService<AuthService>()!, manager.GetService<UserService>()!);
        Service.Answer("/user/v1/login", $$$"""{"login":{"user":{{{Mia}}},"session_id":"s","first_seen":"2026-01-02T03:04:05"}}""");
        var result = await Run(auth.Login("t", "guid", "android"));
        Assert.Equal("""{"type":"guid","payload":{"token":"t"},"platform":"android"}""", Service.Last.Arguments);
        Assert.Equal((7, "s", 2026, null), (result!.Account.Id, result.SessionId, result.FirstSeen!.Value.Year, result.LastSeen));
        Assert.DoesNotContain("secret", result.ToString());
        Assert.Equal((7, "s"), (users.CurrentUser!.DunvelID, users.CurrentUser.SessionID));

        Service.Answer("/user/v1/create", $$$"""{"user":{{{Mia}}}}""");
        var proof = new AppleGameCentreParams("url", "app", "player", ulong.MaxValue, "salt", "signature", "");
        Assert.Equal("Mia", (await Run(auth.Create(proof)))!.Alias);
        Assert.Contains("\"timestamp\":18446744073709551615,", Service.Last.Body);
    }

    [Fact]
    public async Task AnotherIdentityIsAddedToTheAccountOrBecomesItsMainOne()
    {
        var auth = await LoggedIn<AuthService>(("Auth", "1.0"));
        var users = CoreObjectManager.ServiceManager!.GetService<UserService>()!;
        Service.Answer("/user/v1/attach", $$$"""{"bind":{"user":{{{Mia}}},"service_type":"guid","service_id":5,"session_id":"s2"}}""");
        var attached = (await Run(auth.Attach("t", "guid")))!;
        Assert.Equal("""{"type":"guid","payload":{"token":"t"}}""", Service.Last.Arguments);
        Assert.Equal((7, "guid", "5", "s2"), (attached.Account.Id, attached.AuthType, attached.ServiceId, attached.SessionId));
        Assert.Equal("s1", users.CurrentUser!.SessionID);

        Service.Answer("/user/v1/upgrade", $$$"""{"login":{"user":{{{Mia}}},"session_id":"s3"}}""");
        Assert.True((await Run(auth.Upgrade("t")))!.IsAuthenticated);
        Assert.Equal("""{"type":"facebook","payload":{"token":"t"}}""", Service.Last.Arguments);
        Assert.Equal((7, "s3"), (users.CurrentUser.DunvelID, users.CurrentUser.SessionID));
    }

    [Fact]
    public async Task BadArgumentsAreNeverSent()
    {
        var auth = Open(("Auth", "1.0")).GetService<AuthService>()!;
        Assert.Null(await Run(auth.Create("", "guid")));
        Assert.Null(await Run(auth.Login("t", "email", "android")));
        Assert.Null(await Run(auth.Login("t", "guid", "")));
        Assert.Null(await Run(auth.Create("url", "app", "player", 0, "salt", "signature")));
        Assert.Null(await Run(auth.FindUsers("type", "")));
        Assert.Empty(Service.Requests);
    }

    [Fact]
    public async Task OneUnreadableAccountSpoilsTheList()
    {
        var auth = Open(("Auth", "1.0")).GetService<AuthService>()!;
        Service.Answer("/user/v1/device/find", $$$"""{"users":[{{{Mia}}}]}""");
        Assert.Single((await Run(auth.FindUsers("type", "id")))!);
        Service.Answer("/user/v1/device/find", $$$"""{"users":[{{{Mia}}},{"id":1,"name":"","alias":"","hasapp":{},"services":[]}]}""");
        Assert.Null(await Run(auth.FindUsers("type", "id")));
    }

    [Fact]
    public void FieldsOfAccountsMayHaveAnyFormThatFits()
    {
        var account = Account.Create(Json.Tree("""{"id":13.5,"name":5,"alias":null,"hasapp":" TRUE ","services":[]}"""))!;
        Assert.Equal((14, "5", "", true, null), (account.Id, account.Name, account.Alias, account.HasApp, account.PrimaryAuthMethod));
        Assert.Throws<OverflowException>(() => Account.Create(Json.Tree("""{"id":3000000000}""")));
        Assert.Null(new GuidFacebookParams("GUID", "t", "p").AuthType);
    }
}
