using CrumbClub.Core;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Store;

/// <summary>Cat breaks: a few seconds with a cat, after which the player gets a reward. A ticket skips them.</summary>
public sealed class AdsManager
{
    private const string c_ticketCost = "AdTicketCost";
    private const string c_completed = "IVIsCompleted";

    /// <summary>How a cat break ended.</summary>
    public enum ShowResult
    {
        Undertermined,
        Finished,
        Skipped,
        Failed,
    }

    /// <summary>Shows the cat break and calls <see cref="EndBreak"/> when it is over; null while there is no screen for it.</summary>
    [field: ThreadStatic]
    public static Action<string>? BreakScreen { get; set; }

    /// <summary>The ticket that skips a cat break, while the player has one.</summary>
    public static CostDefinition? GetAdCost() =>
        ProfileManager.Instance!.Wallet.GetCurrency(CurrencyType.AdTicket).Value > 0
            ? App.DefinitionManager.GetCostByID(c_ticketCost)
            : null;

    public static bool RewardedAdIsAvailable() => BreakScreen is not null;

    /// <summary>Starts a cat break, which pauses the game until it ends; false if none can be shown.</summary>
    public static bool ShowRewardedVideo(string adID)
    {
        if (BreakScreen is null || App.GameStateManager.IsWatchingAd)
        {
            Log.Info(LogID.GAME_CORE, "AdsManager: Trying to watch Ad when it's not ready");
            return false;
        }

        App.GameStateManager.SetWatchingAd(true);
        App.GameEventManager.RewardedAdStart();
        BreakScreen(adID);
        return true;
    }

    /// <summary>Ends the cat break and lets the game go on, whatever the result.</summary>
    public static void EndBreak(ShowResult result)
    {
        App.GameStateManager.SetWatchingAd(false);
        if (result == ShowResult.Finished)
        {
            DefaultSave.Instance.SetInt(c_completed, DefaultSave.Instance.GetInt(c_completed) + 1);
            ProfileManager.SaveProfile(instant: false);
        }
        App.GameEventManager.RewardedAdEnded(result);
    }
}
