using System.Net;

namespace CrumbClub.Online.Tests;

public sealed class PublicTextTests : OnlineTest
{
    [Fact]
    public async Task TextsOfOthersAreFetchedAndRemembered()
    {
        var storage = await LoggedIn<PublicUserStorageService>(("PublicUserStorage", "1.0"));
        Service.Answer(
            "/public_user_storage/v1/public/storage/get",
            """{"states":[{"id":9,"state":"old"},{"id":8},{"id":8,"state":null},{"id":9,"state":"new"}]}""");
        var found = await Run(storage.FetchStores([9, 8]));
        Assert.Equal("""{"users":[9,8]}""", Service.Last.Arguments);
        Assert.Equal(["new", "new"], found!.Select(text => text.State));
        Assert.Same(storage.GetState(9), found![0]);

        Service.Fail("/public_user_storage/v1/public/storage/get");
        Assert.Null(await Run(storage.FetchStores([9])));
        Assert.Equal("new", storage.GetState(9)!.State);
    }

    [Fact]
    public async Task TheOwnTextCountsAsStoredOnlyWhenTheServiceTookIt()
    {
        var states = await LoggedIn<PublicUserStateService>(("PublicUserState", "1.0"));
        Service.Answer("/public/user/state/update", "<html>", HttpStatusCode.BadGateway);
        Assert.False(await Run(states.SetCurrentUserState("hello")));
        Assert.Null(states.GetCurrentUserState());

        Service.Answer("/public/user/state/update", "{}");
        Assert.True(await Run(states.SetCurrentUserState("hello")));
        Assert.Equal("hello", states.GetCurrentUserState()!.State);
    }
}
