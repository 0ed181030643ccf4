using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Store;

/// <summary>Something the player gets for watching a break, or at once for a ticket.</summary>
public static class RewardedBreak
{
    /// <summary>Spends a ticket if there is one, else starts the break; calls back once the reward is earned.</summary>
    public static void Offer(string placement, string sink, string name, string subcategory, Action earned)
    {
        if (SpendTicket(sink))
        {
            CTAAnalytics.Send(name, subcategory, CountType.Skip);
            earned();
            return;
        }
        CTAAnalytics.Send(name, subcategory, CountType.Click);
        Watch(placement, result =>
        {
            if (result != AdsManager.ShowResult.Finished)
                return;
            CTAAnalytics.Send(name, subcategory, CountType.Conversion);
            earned();
        });
    }

    public static bool SpendTicket(string sink)
    {
        if (AdsManager.GetAdCost() is not { } cost
            || !ProfileManager.Instance!.Wallet.SpendCurrency(cost, sink, save: false, updateUI: true))
            return false;
        // At the end of the frame, when the reward is there as well. Cats that wait for a screen have nothing else saved.
        ProfileManager.SaveProfile(instant: false);
        return true;
    }

    /// <summary>Shows a break and tells how it ended; false when none can be shown.</summary>
    public static bool Watch(string placement, Action<AdsManager.ShowResult> ended)
    {
        var bus = App.GameEventManager;
        void End(AdsManager.ShowResult result)
        {
            bus.OnRewardedAdEnded -= End;
            ended(result);
        }

        bus.OnRewardedAdEnded += End;
        if (AdsManager.ShowRewardedVideo(placement))
            return true;
        bus.OnRewardedAdEnded -= End;
        return false;
    }
}
