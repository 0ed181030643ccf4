using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.ClubServer.Tests;

/// <summary>The game's own client at its own club: each understands whatever the other says.</summary>
public sealed class ClientTests : IDisposable
{
    private const string c_polls = """
        [{"event": {"id": 5, "name": "Cakes", "start_time": "2026-01-01", "end_time": "2026-02-01", "data": "", "meta": ""},
          "poll": {"id": 1, "name": "Cake", "data": [{"language": "en", "name": "Which?", "responses": ["all", "more"]}], "completion_date": null}}]
        """;

    private readonly string m_folder = Directory.CreateTempSubdirectory("crumb-club-client-").FullName;
    private readonly ManualClock m_clock = new(new DateTime(2026, 1, 2, 0, 0, 0, DateTimeKind.Utc));
    private readonly Stage m_stage;
    private readonly LocalClub m_club;
    private readonly DunvelManager m_client;

    public ClientTests()
    {
        m_stage = new Stage(m_clock, new Random(1));
        m_stage.Step();
        DefaultSave.Restart(m_folder);
        NetworkState.Instance.SetNetworkState(NetworkState.Status.Online);
        File.WriteAllText(Path.Combine(m_folder, "polls.json"), c_polls);
        m_club = new LocalClub(m_folder, m_clock);

        var host = new SceneObject("Club");
        host.SetActive(false);
        m_client = host.Add<DunvelManager>();
        m_client.ConnectionConfig = new ConnectionConfig
        {
            AppKey = ClubOptions.DefaultAppKey,
            AppSecretBytes = new ConnectionConfig.SpecialByteArray { Bytes = m_club.AppSecret },
            ServerURL = LocalClub.Address,
            Transport = m_club,
        };
        m_client.ServicesUsed = new ServiceVersionConfig
        {
            SelectedServices =
            [
                .. ServiceVersionConfig.DefaultConfig.SelectedServices,
                new("PublicUserStorage", "1.0"), new("LimitedTimeEvent", "1.0"), new("Messaging", "1.0"),
            ],
        };
        host.SetActive(true);
    }

    private long Me => Service<UserService>().CurrentUser!.DunvelID;

    public void Dispose()
    {
        m_stage.Dispose();
        m_club.Dispose();
        DefaultSave.Restart(m_folder);
        Directory.Delete(m_folder, recursive: true);
    }

    [Fact]
    public async Task ItLogsInAndKnowsTheTime()
    {
        var users = Service<UserService>();
        await LogIn();
        Assert.True(m_client.IsReady);
        Assert.True(users.CurrentUser!.IsAnonymous);
        Assert.Equal("Mia", (await Run(users.ChangeCurrentUserAlias(" Mia "))).User!.Alias);
        Assert.True((await Run(users.UpdateCurrentFriends())).Success);
        Assert.True((await Run(users.AttachService("facebook", "f"))).Success);
        Assert.True((await Run(users.Login("guid", users.CurrentUser.PrimaryAuthService!.Token!))).Success);

        var time = Service<TimeService>();
        time.Synchronise(false);
        Assert.True(SpinUntil(() => time.ServerTimeReliability == TimeService.Reliability.TimeReliable));

        var accounts = Service<AuthService>();
        var account = await Run(accounts.Create("my own", "guid"));
        Assert.Equal(account!.Id, (await Run(accounts.Login("my own", "guid", "android")))!.Account.Id);
        Assert.NotNull((await Run(accounts.Attach("f2", "facebook")))!.Account);
        Assert.Empty((await Run(accounts.Friends()))!);
    }

    [Fact]
    public async Task ItReadsLettersAndEvents()
    {
        await LogIn();
        var inbox = Service<MessagingService>();
        Assert.True(await Run(inbox.RefreshMessages(null, "android")));
        Assert.Equal("InboxWelcomeTitle", inbox.UserMessages[0].Localisation[0]["title"]);
        Assert.True(await Run(inbox.UserMessages[0].MarkMessageRead()));
        Assert.True(await Run(inbox.SendUserMessage(3, new() { ["kind"] = "friend_request" }, 100, 10)));
        Assert.True(await Run(inbox.RefreshMessages(null, "android")));
        Assert.Equal(["friend_request", "friend_accept"], inbox.UserMessages.Select(message => message.Data!["kind"]));
        var old = Service<Online.Deprecated.V1.MessagingService>();
        Assert.True(await Run(old.RefreshMessages()));
        Assert.Equal([true, false, false], old.Messages.Select(message => message.IsRead));

        var events = Service<LimitedTimeEventService>();
        Assert.Equal(11, (await Run(events.RefreshInboxEvents(false)))!.Count);
        Assert.Equal(11, (await Run(events.RefreshInboxEvents(false)))!.Count);
        Assert.Equal(LimitedTimeEvent.LTEType.UserEvent, events.CurrentEvents[105843].Type);
        Assert.Equal(2, (await Run(events.GetCurrentEventsUnAuthed()))!.Count);
        Assert.Equal(1, (await Run(events.SubmitScoreForEvent(events.CurrentEvents[105843], 12, null)))!.Submissions[0].Rank);
        Assert.Equal(12, (await Run(events.GetRankedRewardData(events.CurrentEvents[105843])))!.Score);
    }

    [Fact]
    public async Task ItKeepsWhatThePlayerHas()
    {
        await LogIn();
        Assert.True(await Run(Service<RemoteConfigService>().RequestLatestConfig(false)));
        Assert.Equal("300", Service<RemoteConfigService>().GetResource("game_settings")!.GetResourceValue("inbox_refresh", ""));

        Assert.True(await Run(Service<PublicUserStorageService>().SetCurrentUserStorage("{}")));
        Assert.Equal(["{}"], (await Run(Service<PublicUserStorageService>().FetchCurrentUserStorage()))!.Select(text => text.State));
        Assert.True(await Run(Service<PublicUserStateService>().SetCurrentUserState("s")));
        Assert.Single((await Run(Service<PublicUserStateService>().FetchStates([Me])))!);

        var state = Service<PrivateUserStateService>();
        state.SetUserStateData("a", 1L);
        Assert.True((await Run(state.Synchronise(false)))!.Success);
        Assert.True((await Run(state.Synchronise(true)))!.Success);
        Assert.Equal(1L, state.GetUserStateData("a"));

        var guid = await Run(Service<RewardService>().CreateReward(Me, 3, 1, null));
        Assert.Equal(3, (await Run(Service<RewardService>().ClaimReward(guid!))).Reward!.Items[0].Quantity);

        var identity = await Run(Service<AWSServicesService>().LoginToCognito());
        var blob = await Run(Service<BlobService>().GetNewBlob("save", identity!));
        Assert.Equal([blob!.ID], (await Run(Service<BlobService>().GetBlobs("save")))!.Select(found => found.ID));
    }

    [Fact]
    public async Task ItComparesScoresAndVotes()
    {
        await LogIn();
        var boards = Service<LeaderboardService>();
        Assert.Equal(1, (await Run(boards.Submit(7, "cakes", null, "chocolate")))!.Rank);
        var scores = await Run(boards.GetScores(LeaderboardService.ScoreRequestType.AroundMe, "cakes", null, null, true, true, true, 5));
        Assert.Equal("chocolate", Assert.Single(scores!.Scores)!.ScoreMetadata);
        var old = Service<Online.Deprecated.V1.LeaderboardService>();
        Assert.Null((await Run(old.PostScore(8, "cakes", null)))!.Error);
        Assert.Equal(8, Assert.Single((await Run(old.RequestLeaderboardRanks([1], "cakes", true, true)))!.Scores).Score);

        var polls = Service<PollService>();
        Assert.Equal("Cake", Assert.Single(await Run(polls.GetAll()))!.Poll!.Name);
        Assert.Equal([0, 1], Assert.Single(await Run(polls.Vote(5, new() { ["Which?"] = 1 })))!.Results);
        Assert.Equal([0, 1], Assert.Single(await Run(polls.GetUserResponse(5, 0)))!.Results);
    }

    private T Service<T>()
        where T : class => m_client.GetService<T>()!;

    private async Task LogIn()
    {
        await Run(Wrap(m_client.Connect()));
        var created = await Run(Service<UserService>().CreateAnonymousUser());
        var method = created.User!.PrimaryAuthService!;
        Assert.True((await Run(Service<UserService>().Login(method.Type!, method.Token!))).Success);
    }

    private async Task<T> Run<T>(Task<T> task)
    {
        Assert.True(SpinUntil(() => task.IsCompleted), "It never ends.");
        return await task;
    }

    private bool SpinUntil(Func<bool> isOver) => SpinWait.SpinUntil(
        () =>
        {
            m_stage.Step();
            return isOver();
        },
        TimeSpan.FromSeconds(20));

    private static async Task<bool> Wrap(Task task)
    {
        await task;
        return true;
    }
}
