namespace CrumbClub.Online;

/// <summary>Has the service keep rewards for players until they claim them.</summary>
public sealed class RewardService : OnlineService
{
    /// <summary>The new reward's id, or null.</summary>
    public async Task<string?> CreateReward(long userId, int amount, int rewardItemType, object? rewardData)
    {
        var reward = new Dictionary<string, object?>
        {
            ["user"] = userId,
            ["amount"] = amount,
            ["item"] = rewardItemType,
            ["data"] = rewardData,
        };
        var response = await PostAsync("/reward/create", DunvelRequestOptions.RequireAuth, ("reward", reward));
        return response.Json()?.Text("guid");
    }

    /// <summary>What the player gets; nothing but the reason when it was refused.</summary>
    public async Task<RewardClaimedData> ClaimReward(string guid)
    {
        var response = await PostAsync("/reward/award", DunvelRequestOptions.RequireAuth, ("guid", guid));
        return new RewardClaimedData(Reward.CreateFromDataTree(response.Json()), response?.Status);
    }

    public sealed record RewardClaimedData(Reward? Reward, ResponseStatus<Error>? ResponseStatus);
}
