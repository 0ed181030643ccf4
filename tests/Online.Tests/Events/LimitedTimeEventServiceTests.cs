using CrumbClub.Core;
using CrumbClub.SaveStore;

namespace CrumbClub.Online.Tests;

public sealed class LimitedTimeEventServiceTests : OnlineTest
{
    private const string c_get = "/event/v1/ids/get";
    private const string c_check = "/event/v1/hashes/valid";

    [Fact]
    public async Task OnlyNewAndChangedEventsAreFetched()
    {
        var events = await Events();
        Service.Answer(c_get, Answer((3, "a"), (4, "a")));
        Assert.Equal(["3a", "4a"], Names(await Run(events.RefreshEvents([3, 4, 3], force: false))));
        Assert.Equal([c_get], Service.NewPaths);
        Assert.Equal("""{"ids":[3,4]}""", Service.Last.Arguments);

        Service.Answer(c_check, """{"changed_hashes":["3",4,5000000000]}""");
        Service.Answer(c_get, Answer((4, "b")));
        Assert.Equal(["4b", "3a"], Names(await Run(events.RefreshEvents([3, 4], force: false))));
        Assert.Equal([c_check, c_get], Service.NewPaths);
        Assert.Equal("""{"ids":[4]}""", Service.Last.Arguments);

        Service.Answer(c_check, """{"changed_hashes":[]}""");
        Assert.Equal(["3a", "4b"], Names(await Run(events.RefreshEvents([3, 4], force: false))));
        Assert.Equal([c_check], Service.NewPaths);

        Service.Fail(c_check);
        Assert.Null(await Run(events.RefreshEvents([3, 9], force: false)));
        Assert.Equal([c_check], Service.NewPaths);
        Service.Fail(c_get);
        Assert.Null(await Run(events.RefreshEvents([3], force: true)));
        Assert.Equal(2, events.CurrentEvents.Count);
    }

    [Fact]
    public async Task EventsSurviveARestartAndAreSavedOnlyWhenChanged()
    {
        var events = await Events();
        Service.Answer(c_get, Answer((3, "a")));
        await Run(events.RefreshEvents([3], force: true));
        Assert.False(DefaultSave.Instance.HasUnsavedModifications);
        DefaultSave.Instance.SetInt("other", 1);
        await Run(events.RefreshEvents([3], force: true));
        Assert.True(DefaultSave.Instance.HasUnsavedModifications);

        var stored = DefaultSave.Instance.GetDictionary("dunv.lte.all")!;
        stored.SetString("4", "{}");
        stored.SetInt("5", 5);
        var later = new LimitedTimeEventService();
        later.Start(null!, CoreObjectManager.ServiceManager!);
        Assert.Equal(["3a"], Names([.. later.CurrentEvents.Values]));

        stored.Clear();
        stored.SetInt("3", 5);
        await Run(events.RefreshEvents([3], force: true));
        Assert.Contains("\"a\"", stored.GetString("3"));
    }

    [Fact]
    public async Task EventsAreForgottenOnlyByTheServiceSClock()
    {
        var events = await Events();
        Service.Answer(c_get, Answer((99, "a"), (100, "a"), (50, "a")));
        await Run(events.RefreshEvents([1], force: true));
        Assert.False(events.PurgeAllExpiredEvents(0));

        Service.Answer("/time", """{"utc":100}""");
        CoreObjectManager.ServiceManager!.GetService<TimeService>()!.Synchronise(false);
        Clock.UtcNow = new DateTime(Clock.UtcNow.Ticks / TimeSpan.TicksPerSecond * TimeSpan.TicksPerSecond, DateTimeKind.Utc);
        Assert.True(events.PurgeAllExpiredEvents(0, [50]));
        Assert.Equal([50, 100], events.CurrentEvents.Keys.Order());
    }

    [Fact]
    public async Task LettersNameTheEventsToFetch()
    {
        var events = await Events();
        Service.Answer("/inbox/v1.2/get", """{"app":[{"guid":"g","type":0,"event_id":3},{"guid":"h","type":0}],"user":[],"alliance":[]}""");
        await Run(CoreObjectManager.ServiceManager!.GetService<MessagingService>()!.RefreshMessages());
        await Run(events.RefreshInboxEvents(force: false));
        Assert.Equal("""{"ids":[3]}""", Service.Last.Arguments);
    }

    [Fact]
    public async Task ScoresBringRanksAndRewards()
    {
        var events = await Events();
        var party = LimitedTimeEvent.CreateFromDataTree(Json.Tree("""{"id":3,"hash":"a","data":{},"type":258}"""))!;
        const string good = """{"name":"b","rank":2,"highscore":true,"score":90,"partition":70000}""";
        Service.Answer("/event/v1/submit_score", $$$"""{"submissions":[{{{good}}},{"name":"b"},{{{good}}}]}""");
        var result = await Run(events.SubmitScoreForEvent(party, 90, ""));
        Assert.Equal("""{"score":90,"event_id":3}""", Service.Last.Arguments);
        Assert.Equal((short)4464, Assert.Single(result!.Submissions).Partition);
        Assert.Equal(Error.Unknown, result.Error!.ResponseErrorCode);

        Service.Answer("/event/v1/get_ranked_reward", """{"score":90,"rank":2,"reward":{"guid":"r"}}""");
        Assert.Equal("r", (await Run(events.GetRankedRewardData(party)))!.Reward!.GUID);
        Service.Answer("/event/v1/get_ranked_reward", """{"score":90,"rank":2}""");
        Assert.Equal(0, (await Run(events.GetRankedRewardData(party)))!.Score);

        CoreObjectManager.ServiceManager!.GetService<UserService>()!.Logout();
        Assert.Null(await Run(events.SubmitScoreForEvent(party, 90, "")));
    }

    [Fact]
    public async Task PublicListingsOnlyRenewWhatIsKnown()
    {
        var events = await Events();
        Service.Answer(c_get, Answer((3, "a")));
        await Run(events.RefreshEvents([3], force: true));
        Service.Answer("/event/v1/between", Answer((3, "b"), (4, "b")));
        Assert.Equal(["3b", "4b"], Names(await Run(events.GetPastEventsUnAuthed(0, 50))));
        Assert.Equal("""{"end_time":50}""", Service.Last.Body);
        Assert.Equal(["3b"], Names([.. events.CurrentEvents.Values]));
    }

    private static string Answer(params (int Id, string Hash)[] events) =>
        $$$"""{"events":[{{{string.Join(',', events.Select(entry => $$$"""{"id":{{{entry.Id}}},"hash":"{{{entry.Hash}}}","data":{},"type":258,"end_time":{{{entry.Id}}}}"""))}}}]}""";

    private static IEnumerable<string> Names(List<LimitedTimeEvent>? events) => events!.Select(known => known.ID + known.Hash);

    private Task<LimitedTimeEventService> Events() => LoggedIn<LimitedTimeEventService>(
        ("Time", "1.0"), ("Messaging", "1.1"), ("Messaging", "1.2"), ("LimitedTimeEvent", "1.0"));
}
