namespace CrumbClub.Online.Tests;

public sealed class UserServiceTests : OnlineTest
{
    [Fact]
    public async Task ANewPlayerGetsAnAccountAndLogsInWithItsToken()
    {
        var users = Open().GetService<UserService>()!;
        Service.Answer("/user/login/create", $$$"""{"user":{{{Mia}}}}""");
        var created = await Run(users.CreateAnonymousUser());
        Assert.Equal("""{"login":{"type":"guid"}}""", Service.Last.Arguments);
        Assert.Null(users.CurrentUser);

        var friendsAskedFirst = false;
        users.LoginChanged += _ => friendsAskedFirst = Service.Last.Path == "/user/login/friendslist";
        var result = await Run(users.Login("guid", created.User!.PrimaryAuthService!.Token!));
        Assert.Equal("""{"login":{"platform":"android","type":"guid","token":"secret"}}""", Service.Requests[1].Arguments);
        Assert.Equal((7, "Mia", "s1", true), (users.CurrentUser!.DunvelID, users.CurrentUser.Alias, users.CurrentUser.SessionID, users.CurrentUser.IsAnonymous));
        Assert.Same(users.CurrentUser, result.User);
        Assert.True(friendsAskedFirst);

        await Run(users.Login("guid", "secret"));
        Assert.Contains("\"session_id\":\"s1\"", Service.Requests[3].Body);
    }

    [Fact]
    public async Task ALoginThatFailsLeavesThePlayerLoggedIn()
    {
        var users = await LoggedIn<UserService>();
        var mia = users.CurrentUser;
        foreach (var answer in new[]
        {
            """{"error":{"code":20002,"message":"wrong"}}""",
            $$$"""{"login":{"user":{{{Mia}}}}}""",
            """{"login":{"user":{"id":8,"name":"","alias":"","services":[]},"session_id":"s"}}""",
        })
        {
            Service.Answer("/user/login/login", answer);
            var result = await Run(users.Login("guid", "secret"));
            Assert.Equal((false, null), (result.Success, result.User));
            Assert.Same(mia, users.CurrentUser);
        }
    }

    [Fact]
    public async Task FriendsAreTakenOverWholeOrNotAtAll()
    {
        var users = await LoggedIn<UserService>();
        Service.Answer("/user/login/friendslist", $$$"""{"friends":[{{{Mia}}},5,{{{Mia}}}]}""");
        Assert.True((await Run(users.UpdateCurrentFriends())).Success);
        Assert.Equal(2, users.CurrentUserFriends.Count);

        Service.Answer("/user/login/friendslist", $$$"""{"friends":[{{{Mia}}},{"id":9}]}""");
        var broken = await Run(users.UpdateCurrentFriends());
        Assert.Equal((false, 1, 2), (broken.Success, broken.Users.Count, users.CurrentUserFriends.Count));

        var late = Service.Hold("/user/login/friendslist");
        var update = users.UpdateCurrentFriends();
        users.Logout();
        late.SetResult(FakeService.Json($$$"""{"friends":[{{{Mia}}}]}"""));
        Assert.False((await Run(update)).Success);
        Assert.Empty(users.CurrentUserFriends);
    }

    [Fact]
    public async Task TheNameIsTheOneThatTheServiceHasStored()
    {
        var users = await LoggedIn<UserService>();
        Service.Answer("/user/alias", """{"alias":"Mia B."}""");
        Assert.True((await Run(users.ChangeCurrentUserAlias(" Mia B. "))).Success);
        Assert.Equal("Mia B.", users.CurrentUser!.Alias);

        Service.Answer("/user/alias", "{}");
        Assert.Equal((false, users.CurrentUser), (await Run(users.ChangeCurrentUserAlias("x"))) is var result ? (result.Success, result.User) : default);
    }

    [Fact]
    public async Task AnAnswerToWhoeverLeftReachesNobodyElse()
    {
        var users = await LoggedIn<UserService>(("Messaging", "1.1"), ("Messaging", "1.2"), ("PublicUserStorage", "1.0"));
        var inbox = CoreObjectManager.ServiceManager!.GetService<MessagingService>()!;
        var storage = CoreObjectManager.ServiceManager.GetService<PublicUserStorageService>()!;
        var letters = Service.Hold("/inbox/v1.2/get");
        var name = Service.Hold("/user/alias");
        var text = Service.Hold("/public_user_storage/v1/public/storage/update");
        var (refreshing, renaming, storing) =
            (inbox.RefreshMessages(), users.ChangeCurrentUserAlias("Mimi"), storage.SetCurrentUserStorage("Mia's cat"));

        Service.Answer("/user/login/login", $$$"""{"login":{"user":{{{Mia.Replace("7", "8").Replace("Mia", "Tom")}}},"session_id":"s2"}}""");
        await Run(users.Login("guid", "other"));
        letters.SetResult(FakeService.Json("""{"app":[],"user":[{"guid":"g","type":1}],"alliance":[]}"""));
        name.SetResult(FakeService.Json("""{"alias":"Mimi"}"""));
        text.SetResult(FakeService.Json("{}"));
        Assert.Equal((false, false, true), (await Run(refreshing), (await Run(renaming)).Success, await Run(storing)));
        Assert.Equal((0, "Tom", null), (inbox.UserMessages.Count, users.CurrentUser!.Alias, storage.GetCurrentUserStorage()));
    }

    [Fact]
    public void TheLastMarkedWayOfLoggingInIsTheMainOne()
    {
        var user = new User();
        Assert.True(user.Load(Json.Tree("""{"id":7.0,"name":"","alias":"","hasapp":"true","services":[{"type":"a","id":"1","primary":true},{"type":"b","id":2,"primary":false}]}""")));
        Assert.Equal((7, "b", null, false), (user.DunvelID, user.PrimaryAuthService!.Type, user.PrimaryAuthService.ID, user.HasApp));

        Assert.False(user.Load(Json.Tree("""{"id":8,"name":"","alias":"","services":[{"type":"a"}]}""")));
        Assert.Equal(7, user.DunvelID);
        Assert.False(user.Load(Json.Tree("""{"id":8,"name":"","alias":""}""")));
        Assert.Equal(8, user.DunvelID);
    }

}
