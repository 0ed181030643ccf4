using CrumbClub.Core;

namespace CrumbClub.Online.Tests;

public sealed class DunvelManagerTests : OnlineTest
{
    private readonly List<bool> m_states = [];

    [Fact]
    public async Task ItConnectsAndComesBackAfterTheNetworkWasAway()
    {
        var manager = Listen(Open());
        await Run(manager.Connect());
        Assert.Equal([true], m_states);
        Step();

        NetworkState.Instance.SetNetworkState(NetworkState.Status.Offline);
        Step();
        Assert.Equal([true, false], m_states);
        Step(20);
        Assert.Single(Service.Requests);

        NetworkState.Instance.SetNetworkState(NetworkState.Status.Online);
        Step();
        Step();
        Assert.Equal([true, false, true], m_states);
    }

    [Fact]
    public async Task AServiceThatDoesNotAnswerIsAskedAgainEveryTenSeconds()
    {
        var manager = Listen(Open());
        Service.Fail("/handshake");
        await Run(manager.Connect());
        for (var second = 0; second < 9; second++)
            Step(1);
        Assert.Single(Service.Requests);

        Service.Answer("/handshake", """{"address":"cut""");
        Step(1.1);
        Assert.Equal(2, Service.Requests.Count);
        Assert.False(manager.IsReady);

        Service.Answer("/handshake", """{"address":""}""");
        for (var second = 0; second < 3; second++)
            Step(5);
        Assert.True(manager.IsReady);
    }

    [Fact]
    public async Task ItStaysAwayWhenToldSoUntilItIsToldAgain()
    {
        var manager = Listen(Open());
        var late = Service.Hold("/handshake");
        var connecting = manager.Connect();
        manager.ForceDisconnect();
        late.SetResult(FakeService.Json("""{"address":""}"""));
        await Run(connecting);
        Step(20);
        Assert.Empty(m_states);

        Service.Answer("/handshake", """{"address":""}""");
        manager.ForceDisconnect();
        Step();
        Step();
        Assert.Equal([true], m_states);
    }

    [Theory]
    [InlineData("https://club.example", true)]
    [InlineData("http://127.0.0.1:9", true)]
    [InlineData("http://club.example", false)]
    [InlineData("file:///etc", false)]
    [InlineData("somewhere", false)]
    public async Task ItFollowsOnlyASafeRedirect(string address, bool isFollowed)
    {
        var manager = Open();
        Service.Answer("/handshake", $$$"""{"address":"{{{address}}}"}""");
        manager.ReadyStateChanged += (_, _) => manager.GetService<UserService>()!.CreateAnonymousUser();
        await Run(manager.Connect());

        Assert.True(manager.IsReady);
        Assert.Equal(isFollowed ? address : Address, manager.GetServerURL());
        Assert.Equal(new Uri(manager.GetServerURL() + "/user/login/create"), Service.Last.Address);
    }

    [Fact]
    public void ServicesAreMadeAsListedAndStartedOnce()
    {
        var manager = Open(("Time", "1.0"), ("user", "1.0"), ("ScoreSubmission", "1.0"));
        var users = manager.GetService<UserService>();
        manager.Enabled = false;
        manager.Enabled = true;

        Assert.NotNull(manager.GetService<TimeService>());
        Assert.Same(users, manager.GetService<UserService>());
        Assert.Null(manager.GetService<DeviceService>());
        Assert.Same(manager, CoreObjectManager.ServiceManager);
    }

    [Fact]
    public async Task SupportHearsWhoseAccountItIsButNotTheToken()
    {
        var users = await LoggedIn<UserService>();
        var arguments = new Dictionary<string, string>();
        new DunvelSupportInfoProvider(users).AppendSupportArgs(arguments);

        Assert.Equal(["7", "guid"], [arguments["currentid"], arguments["type"]]);
        Assert.Matches("^[0-9A-F]{64}$", arguments["hashedid"]);
    }

    private DunvelManager Listen(DunvelManager manager)
    {
        manager.ReadyStateChanged += (_, isReady) => m_states.Add(isReady);
        return manager;
    }
}
