namespace CrumbClub.Online.Tests;

public sealed class DeviceServiceTests : OnlineTest
{
    [Fact]
    public async Task EachLoginSendsTheDeviceAndOnlyTheFirstThePushToken()
    {
        var manager = Open(("Device", "1.0"));
        var push = new Push();
        manager.GetService<DeviceService>()!.PushNotifications = push;
        var users = manager.GetService<UserService>()!;
        users.Logout();
        Assert.Empty(Service.NewPaths);

        await Run(users.Login("guid", "secret"));
        Assert.Equal(["/user/login/login", "/user/login/friendslist", "/device/set"], Service.NewPaths);
        push.Give("t");
        Assert.Equal(["/device/register/apn"], Service.NewPaths);
        Assert.Contains("\"push_token\":\"t\",\"channel\":\"fcm\"", Service.Last.Body);

        push.Give("u");
        await Run(users.Login("guid", "secret"));
        Assert.Equal(["/user/login/login", "/user/login/friendslist", "/device/set"], Service.NewPaths);
    }

    private sealed class Push : IPushRegistration
    {
        public event Action<string>? DeviceRegistered;

        public string? Token { get; private set; }

        public void Give(string token)
        {
            Token = token;
            DeviceRegistered?.Invoke(token);
        }
    }
}
