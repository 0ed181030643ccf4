using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Store;

/// <summary>Rewards that the player gets for watching a cat break, or at once for a ticket.</summary>
public static class RewardedBreak
{
    /// <summary>Spends a ticket if there is one, else starts the cat break; calls back once the reward is earned.</summary>
    /// <param name="notesEveryPress">Counts a click even if a ticket pays.</param>
    public static void Offer(string placement, string sink, CTAOffer offer, Action earned, bool notesEveryPress = false)
    {
        if (notesEveryPress)
            offer.Send(CountType.Click);
        if (SpendTicket(sink, earned))
        {
            offer.Send(CountType.Skip);
            return;
        }
        if (!notesEveryPress)
            offer.Send(CountType.Click);
        Watch(placement, result =>
        {
            if (result != AdsManager.ShowResult.Finished)
                return;
            offer.Send(CountType.Conversion);
            earned();
        });
    }

    /// <summary>Spends a ticket for what it brings, in one save; false when there is none.</summary>
    public static bool SpendTicket(string sink, Action earned)
    {
        var profile = ProfileManager.Instance!;
        using (profile.HoldSaves())
        {
            if (AdsManager.GetAdCost() is not { } cost || !profile.Wallet.SpendCurrency(cost, sink, save: true, updateUI: true))
                return false;
            earned();
            return true;
        }
    }

    /// <summary>Shows a cat break and tells how it ended; false when none can be shown.</summary>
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
