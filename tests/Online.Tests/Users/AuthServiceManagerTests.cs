using CrumbClub.Engine;

namespace CrumbClub.Online.Tests;

public sealed class AuthServiceManagerTests : OnlineTest
{
    [Fact]
    public async Task ABadTokenLogsOutOnlyWhoUsesIt()
    {
        var users = await LoggedIn<UserService>();
        Assert.Null(AuthServiceManager.Instance.GetAuthService("guid"));
        var guid = new SceneObject("Handlers").Add<GUIDAuthHandler>();
        AuthServiceManager.Instance.AuthServiceHandlers = [guid];
        Assert.Equal("0", await Run(AuthServiceManager.Instance.GetAuthService("guid")!.AuthenticateUser(false)));

        AuthServiceManager.Instance.OnAuthInvalidated("facebook", "t");
        Assert.NotNull(users.CurrentUser);
        AuthServiceManager.Instance.OnAuthInvalidated("guid", "t");
        Assert.Null(users.CurrentUser);
    }
}
