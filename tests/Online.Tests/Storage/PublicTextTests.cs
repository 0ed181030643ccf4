using System.Net;

namespace CrumbClub.Online.Tests;

public sealed class PublicTextTests : OnlineTest
{
    [Fact]
    public async Task Texts_of_others_are_fetched_and_remembered()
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
    public async Task The_own_text_counts_as_stored_only_when_the_service_took_it()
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
