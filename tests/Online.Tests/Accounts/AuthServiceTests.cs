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
