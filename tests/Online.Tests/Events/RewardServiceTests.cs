namespace CrumbClub.Online.Tests;

public sealed class RewardServiceTests : OnlineTest
{
    [Fact]
    public async Task ARewardIsMadeAndClaimedOnce()
    {
        var rewards = await LoggedIn<RewardService>(("Reward", "1.0"));
        Service.Answer("/reward/create", """{"guid":"r"}""");
        Assert.Equal("r", await Run(rewards.CreateReward(7, 2, 3, null)));
        Assert.Equal("""{"reward":{"user":7,"amount":2,"item":3,"data":null}}""", Service.Last.Arguments);

        Service.Answer("/reward/award", """{"items":[{"type":3,"amount":2}]}""");
        Assert.Equal(2, (await Run(rewards.ClaimReward("r"))).Reward!.Items[0].Quantity);
        Service.Answer("/reward/award", """{"error":{"code":30011,"message":""}}""");
        var again = await Run(rewards.ClaimReward("r"));
        Assert.Equal((null, Error.RewardAlreadyClaimed), (again.Reward, again.ResponseStatus!.ResponseErrorCode));
    }
}
