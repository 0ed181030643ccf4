/*
 * Checks how a player's state is kept in step between this device, the service and the platform's
 * cloud. Tests start from Loaded(), which leaves version v7 with a = 1 on both sides, then change
 * local data or the service's answers and synchronise. An update names the version it is based on,
 * and the service replies with a new version or with a conflict that Resolve has to settle.
 * LaterRun() opens a new client on the same save folder, to show what survives a restart.
 */
using CrumbClub.SaveStore;
using static CrumbClub.Online.PrivateUserStateService;

namespace CrumbClub.Online.Tests;

public sealed class PrivateUserStateServiceTests : OnlineTest
{
    [Fact]
    public async Task ChangesTravelWithTheVersionTheyAreBasedOn()
    {
        var state = await Loaded();
        Assert.True(DefaultSave.Instance.GetBool(StorageCurrentSyncKey));
        state.SetUserStateData("a", 2L);
        state.SetUserStateData("b", 3L);

        Service.Answer(UpdateURL, """{"state":{"version":"v8"}}""");
        Assert.Equal((true, SyncState.UpToDate), Outcome(await Run(state.Synchronise(false))));
        Assert.Equal("""{"state":{"version":"v7","data":{"a":2,"b":3}}}""", Service.Last.Arguments);
        // The answer carries only a version. The local data stays as it is and now counts as v8.
        Assert.Equal(("v8", true), (state.LocalDataKey, state.AllDataRevisionsSynced));
    }

    [Fact]
    public async Task AConflictEndsInFavourOfTheSideThatIsChosen()
    {
        var state = await Loaded();
        // With no conflict to settle this fails by its result, not by an exception.
        Assert.False((await Run(state.Resolve(ResolveChoice.Server)))!.Success);
        state.SetUserStateData("a", 2L);
        Service.Answer(UpdateURL, """{"conflict":{"version":"v9","data":{"b":2}}}""");
        Assert.Equal((false, SyncState.ConflictedServer), Outcome(await Run(state.Synchronise(false))));
        // A conflict leaves the local data untouched until a side is chosen.
        Assert.Equal(2L, state.GetUserStateData("a"));

        Service.Answer(ResolveURL, "<html>");
        Assert.Equal((false, SyncState.LocalOnly), Outcome(await Run(state.Resolve(ResolveChoice.Client))));
        // The local data is sent on top of the conflict's version v9, not v7, or the service would
        // see the same conflict again.
        Assert.Equal("""{"state":{"version":"v9","data":{"a":2}}}""", Service.Last.Arguments);
        Assert.Equal((true, SyncState.UpToDate), Outcome(await Run(state.Resolve(ResolveChoice.Server))));
        // LoadURL still answers v7 and ResolveURL still answers HTML, so v9 can only come from the
        // copy kept with the conflict. It must outlive the failed attempt above. That copy
        // replaces the local data whole, so a is gone.
        Assert.Equal(("v9", 2L, null), (state.LocalDataKey, state.GetUserStateData("b"), state.GetUserStateData("a")));
    }

    [Fact]
    public async Task AConflictThatHasEndedIsForgotten()
    {
        var state = await Loaded();
        state.SetUserStateData("a", 2L);
        Service.Answer(UpdateURL, """{"conflict":{"version":"v9","data":{"b":2}}}""");
        await Run(state.Synchronise(false));
        Service.Answer(LoadURL, """{"state":{"version":"v9","data":{"b":2}}}""");
        // Forcing loads the service's copy in spite of the unsent change, which ends the conflict
        // without Resolve.
        Assert.True((await Run(state.Synchronise(force: true)))!.Success);
        Assert.Null(state.ServerData);

        // What another device has written since is simply newer.
        Service.Answer(LoadURL, """{"state":{"version":"v10","data":{"b":3}}}""");
        Assert.Equal((true, SyncState.UpToDate), Outcome(await Run(state.Synchronise(false))));
    }

    [Fact]
    public async Task NothingIsLostWhileTheServiceIsAway()
    {
        var state = await Loaded();
        Service.Fail(LoadURL);
        Assert.False((await Run(state.Synchronise(force: true)))!.Success);
        // A failed load must leave both data and version alone, since the next update is built on
        // them.
        Assert.Equal((1L, "v7"), (state.GetUserStateData("a"), state.LocalDataKey));

        state.SetUserStateData("a", 2L);
        Service.Fail(UpdateURL);
        Assert.Equal((false, SyncState.LocalOnly), Outcome(await Run(state.Synchronise(false))));

        // The unsent change is found again after the restart, still with v7 as its base.
        var later = await LaterRun();
        Service.Answer(UpdateURL, """{"state":{"version":"v8"}}""");
        Assert.True((await Run(later.Synchronise(false)))!.Success);
        Assert.Equal("""{"state":{"version":"v7","data":{"a":2}}}""", Service.Last.Arguments);
    }

    [Fact]
    public async Task AChangeStoredWhileAnotherTravelsIsSentNext()
    {
        var state = await Loaded();
        state.SetUserStateData("a", 2L);
        // The order matters: the first update is held under way while a newer value is set and
        // stored. The reply then confirms only the value that was sent, a = 2, and a = 3 remains
        // to be sent on top of v8.
        var first = Service.Hold(UpdateURL);
        var update = state.Synchronise(false);
        state.SetUserStateData("a", 3L);
        state.StoreLocalDataLocally();
        first.SetResult(FakeService.Json("""{"state":{"version":"v8"}}"""));
        Assert.True((await Run(update))!.Success);
        Assert.False(state.AllDataRevisionsSynced);

        Service.Answer(UpdateURL, """{"state":{"version":"v9"}}""");
        await Run(state.Synchronise(false));
        Assert.Equal("""{"state":{"version":"v8","data":{"a":3}}}""", Service.Last.Arguments);
    }

    [Fact]
    public async Task AfterARestartTheServiceSNewerCopyIsTaken()
    {
        await Loaded();
        var later = await LaterRun();
        Assert.Equal(1L, later.GetUserStateData("a"));
        Service.Answer(LoadURL, """{"state":{"version":"v8","data":{"a":5}}}""");
        // Nothing was changed locally, so the newer copy is loaded without a conflict.
        Assert.True((await Run(later.Synchronise(false)))!.Success);
        Assert.Equal(5L, later.GetUserStateData("a"));
    }

    [Fact]
    public async Task ThePlatformSCopyHoldsTheStateAndTheWaysToLogIn()
    {
        await Loaded();
        var cloud = new Cloud { Version = 2 };
        cloud.Start(null!, CoreObjectManager.ServiceManager!);
        cloud.WriteToCloud();
        // The ways to log in are written along with the state, without the "primary" mark that the
        // login answer had.
        Assert.Equal("""{"key":"v7","version":2,"data":{"a":1},"auth":[{"type":"guid","id":"a","token":"secret"}]}""", cloud.Written);

        // These three are ignored: another key, a copy without data, and JSON with a broken
        // escape.
        cloud.Report("OTHER", """{"key":"k","version":1,"data":{}}""");
        cloud.Report(CloudSaveService.ProfileKey, """{"key":"k","version":1,"data":null}""");
        cloud.Report(CloudSaveService.ProfileKey, """{"key":"\u12","version":1,"data":{}}""");
        Assert.False(cloud.HasConflict);
        cloud.Report(CloudSaveService.ProfileKey, """{"key":"k","version":1,"data":{}}""");
        cloud.ResolveWithCloud();
        // The chosen copy is written back with its key k, but with this client's version 2 in
        // place of its own 1.
        Assert.StartsWith("""{"key":"k","version":2,"data":{}""", cloud.Written);
        Assert.False(cloud.HasConflict);
    }

    /// <summary>
    /// Needs a result; null fails the test here.
    /// </summary>
    private static (bool, SyncState) Outcome(SynchroniseResult? result) => (result!.Success, result.SyncState);

    /// <summary>
    /// The answer set for LoadURL stays in force, so later loads give v7 again until a test
    /// replaces it.
    /// </summary>
    private async Task<PrivateUserStateService> Loaded()
    {
        var state = await LoggedIn<PrivateUserStateService>(("PrivateUserState", "1.0"));
        Service.Answer(LoadURL, """{"state":{"version":"v7","data":{"a":1}}}""");
        Assert.Equal((true, SyncState.UpToDate), Outcome(await Run(state.Synchronise(false))));
        return state;
    }

    private async Task<PrivateUserStateService> LaterRun()
    {
        // The old client has to be gone before the login opens the next one. The save folder isn't
        // cleared, which is what makes this a restart.
        DunvelManager.Instance.Object.DestroyNow();
        return await LoggedIn<PrivateUserStateService>(("PrivateUserState", "1.0"));
    }

    /// <summary>
    /// Keeps what would go to the cloud in memory, and lets a test report a copy as if the platform
    /// had.
    /// </summary>
    private sealed class Cloud : CloudSaveService
    {
        public string Written { get; private set; } = "";

        public void Report(string key, string data) => OnCloudDataConflicted(key, data);

        protected override void WriteToCloud(string jsonData) => Written = jsonData;
    }
}
