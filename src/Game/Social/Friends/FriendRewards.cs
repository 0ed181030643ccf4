using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>Rewards for certain numbers of friends. Each is given once, even if friends leave and come back.</summary>
public sealed class FriendRewards
{
    private const string c_usual = "friends_1,friends_3,friends_5,friends_10,friends_20";

    private static readonly int[] s_goals = [1, 3, 5, 10, 20];

    /// <summary>Friends needed for the next one, and what it is; nothing after the last.</summary>
    public (int Goal, RewardDefinition Reward)? Next =>
        Index < s_goals.Length
        && App.DefinitionManager.GetRewardByID(
            RemoteBalancingManager.GetSetting("friend_rewards", c_usual).Split(',').ElementAtOrDefault(Index)) is { } reward
            ? (s_goals[Index], reward)
            : null;

    public bool CanTake => Next is { } next && Profile.SocialData.FriendDunvelIDs.Count >= next.Goal;

    private static ClickerPlayerProfileSave Profile => ProfileManager.Instance!.PlayerProfile;

    private static int Index => Profile.ClickerPlayerProfileStats.FriendAddedRewardIndex;

    public RewardDefinition? Take()
    {
        if (!CanTake)
            return null;
        var reward = Next!.Value.Reward;
        ProfileManager.Instance!.Change(() =>
        {
            Profile.ClickerPlayerProfileStats.FriendAddedRewardIndex++;
            Presents.Take(reward);
        });
        App.GameEventManager.FriendInviteRewardClaimed();
        return reward;
    }
}
