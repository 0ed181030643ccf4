using CrumbClub.ClubServer;
using V1 = CrumbClub.Online.Deprecated.V1;

namespace CrumbClub.Online.Tests;

/// <summary>The client with the real service behind it.</summary>
public sealed class WholeClubTests : OnlineTest
{
    private readonly LocalClub m_club;
    private readonly DunvelManager m_manager;

    public WholeClubTests()
    {
        m_club = new LocalClub(null, Clock);
        m_manager = Open(
            new ConnectionConfig
            {
                AppKey = ClubOptions.DefaultAppKey,
                AppSecretBytes = new ConnectionConfig.SpecialByteArray { Bytes = m_club.AppSecret },
                ServerURL = LocalClub.Address,
                Transport = m_club,
            },
            [.. ServiceVersionConfig.DefaultConfig.SelectedServices.Skip(1).Select(service => (service.Service, service.Version)),
                ("PublicUserStorage", "1.0"), ("LimitedTimeEvent", "1.0"), ("Messaging", "1.0")]);
    }

    private UserService Users => Get<UserService>();

    public override void Dispose()
    {
        m_club.Dispose();
        base.Dispose();
    }

    [Fact]
    public async Task ANewPlayerFindsTimeLettersAndParties()
    {
        await Enter();
        Get<TimeService>().Synchronise(false);
        Assert.True(await Run(Get<RemoteConfigService>().RequestLatestConfig(false)));
        Assert.Equal(Clock.UtcNow, Get<TimeService>().ComputedCurrentServerTime, TimeSpan.FromSeconds(2));
        Assert.Equal("Mia", (await Run(Users.ChangeCurrentUserAlias(" Mia "))).User!.Alias);

        Assert.True(await Run(Get<MessagingService>().RefreshMessages(null, "android")));
        Assert.NotEmpty(Get<MessagingService>().AllMessages);
        var events = Get<LimitedTimeEventService>();
        Assert.NotEmpty((await Run(events.RefreshInboxEvents(force: false)))!);
        Assert.NotEmpty((await Run(events.RefreshInboxEvents(force: false)))!);
        Assert.True(events.PurgeAllExpiredEvents(0));
        Assert.NotEmpty((await Run(events.GetCurrentEventsUnAuthed()))!);
        var score = await Run(events.SubmitScoreForEvent(events.CurrentEvents.Values.First(), 5, null));
        Assert.Equal(5, Assert.Single(score!.Submissions).HighestScore);
    }

    [Fact]
    public async Task PlayersSeeAndWriteToEachOther()
    {
        var mia = await Enter();
        Assert.True(await Run(Get<PublicUserStorageService>().SetCurrentUserStorage("Mia's cat")));
        var tom = await Enter();
        Assert.Equal("Mia's cat", Assert.Single((await Run(Get<PublicUserStorageService>().FetchStores([mia.DunvelID])))!).State);
        var gift = new Dictionary<string, object?> { ["kind"] = "gift" };
        Assert.True(await Run(Get<MessagingService>().SendUserMessage(mia.DunvelID, gift, MessageTypes.MessageTypeCustom, 60)));
        Assert.False(await Run(Get<MessagingService>().SendUserMessage(999_999, gift, MessageTypes.MessageTypeCustom, 60)));

        await Run(Users.Login("guid", mia.PrimaryAuthService!.Token!));
        var inbox = Get<MessagingService>();
        await Run(inbox.RefreshMessages());
        var letter = inbox.UserMessages.Single(message => message.Data?["kind"] is "gift");
        Assert.Equal(tom.DunvelID, letter.Data!["from"]);
        Assert.True(await Run(letter.MarkMessageRead()));
        await Run(inbox.RefreshMessages());
        Assert.DoesNotContain(inbox.UserMessages, message => message.GUID == letter.GUID);
    }

    [Fact]
    public async Task WhatAPlayerKeepsWithTheServiceComesBack()
    {
        var mia = await Enter();
        var state = Get<PrivateUserStateService>();
        Assert.True((await Run(state.Synchronise(false)))!.Success);
        state.SetUserStateData("a", 1L);
        Assert.True((await Run(state.Synchronise(false)))!.Success);
        Assert.True((await Run(state.Synchronise(force: true)))!.Success);
        Assert.Equal(1L, state.GetUserStateData("a"));

        var guid = await Run(Get<RewardService>().CreateReward(mia.DunvelID, 2, 3, null));
        Assert.Equal(2, (await Run(Get<RewardService>().ClaimReward(guid!))).Reward!.Items[0].Quantity);
        Assert.Equal(
            Error.RewardAlreadyClaimed, (await Run(Get<RewardService>().ClaimReward(guid!))).ResponseStatus!.ResponseErrorCode);

        var identity = await Run(Get<AWSServicesService>().LoginToCognito());
        var blob = await Run(Get<BlobService>().GetNewBlob("save", identity!));
        Assert.Equal([blob!], await Run(Get<BlobService>().GetBlobs("save")));
        Assert.True(await Run(Get<BlobService>().DeleteBlobs("save", [blob!.ID], null)));
        Assert.True(await Run(Get<PublicUserStateService>().SetCurrentUserState("hello")));
        Assert.Equal("hello", Assert.Single((await Run(Get<PublicUserStateService>().FetchCurrentUserState()))!).State);
    }

    [Fact]
    public async Task BoardsPollsAndAccountsAnswer()
    {
        var mia = await Enter();
        Assert.Equal(5, (await Run(Get<LeaderboardService>().Submit(5, "b", null, "")))!.Score);
        var places = await Run(Get<LeaderboardService>().GetScores(
            LeaderboardService.ScoreRequestType.Leaders, "b", null, null, true, true, true, 10));
        Assert.Equal(mia.DunvelID, Assert.Single(places!.Scores)!.UserId);
        Assert.Single((await Run(Get<V1.LeaderboardService>().PostScore(7, "c", null)))!.Submissions);
        Assert.Single((await Run(Get<V1.LeaderboardService>().RequestLeaderboard(
            V1.LeaderboardService.ScoreRequestType.All, "c", 10, true, true, true)))!.Scores);
        Assert.DoesNotContain(null, await Run(Get<PollService>().GetAll()));
        Assert.True(await Run(Get<V1.MessagingService>().RefreshMessages()));

        Assert.True((await Run(Get<AuthService>().Login(mia.PrimaryAuthService!.Token, "guid", "android")))!.IsAuthenticated);
        Assert.Empty((await Run(Get<AuthService>().Friends()))!);
        Assert.NotNull(await Run(Get<AuthService>().Create("new token", "facebook")));
    }

    private T Get<T>()
        where T : OnlineService => m_manager.GetService<T>()!;

    /// <summary>Connects and logs in as someone new.</summary>
    private async Task<User> Enter()
    {
        await Run(m_manager.Connect());
        Assert.True(m_manager.IsReady);
        Users.Logout();
        var created = (await Run(Users.CreateAnonymousUser())).User!;
        return (await Run(Users.Login("guid", created.PrimaryAuthService!.Token!))).User!;
    }
}
