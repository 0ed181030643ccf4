using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>Pays what friends, letters and plants bring.</summary>
internal static class Presents
{
    /// <summary>Pays a reward whole, or nothing of it if the game ends meanwhile. Call it within a change of the profile.</summary>
    public static void Take(RewardDefinition? reward)
    {
        if (reward is null)
            return;
        var wallet = ProfileManager.Instance!.Wallet;
        wallet.AddPendingReward(reward);
        wallet.ClaimPendingReward(reward, instant: true);
        wallet.ShowPaid(reward);
    }
}
