using CrumbClub.Core;

namespace CrumbClub.Game.Events;

// When the club is asked for its parties.
public sealed partial class LimitedTimeEventsManager
{
    private const double AUTO_REFRESH_COOLDOWN = 60;
    private const double REFRESH_COOLDOWN = 30;

    private double m_autoRefreshCooldown = 10;
    private double m_refreshCooldown;
    private bool m_onlineEventRefreshed;

    /// <summary>Asks the club and starts the party that runs now. Nothing changes when the club can't be reached.</summary>
    public async Task RefreshSpecialEvent(bool force, bool skipCoolDown, bool checkResult)
    {
        if (!skipCoolDown && m_refreshCooldown > 0)
            return;
        m_refreshCooldown = REFRESH_COOLDOWN;
        try
        {
            await LimitedTimeEventScheduler.RefreshDunvelEvents(force);
        }
        catch (OperationCanceledException)
        {
            Log.Info(LogID.GAME_CORE, "We couldn't refresh events. TODO : handle offline mode");
            m_refreshCooldown = 0;
            return;
        }
        catch (Exception exception)
        {
            Log.Warning(LogID.GAME_CORE, "The events known before go on: {0}", exception);
        }

        if (IsDestroyed)
            return;
        m_onlineEventRefreshed = true;
        var now = Stage.Clock.UtcNow;
        GetCurrentEvent(now);
        GetNextEvents(now);
        CurrentEvent?.StartEvent();
        if (checkResult)
            ShowResultsAtHome();
    }

    public LimitedTimeEvent? GetCurrentEventAndRefreshIfNone()
    {
        if (CurrentEvent is null)
            _ = RefreshSpecialEvent(force: true, skipCoolDown: true, checkResult: true);
        return CurrentEvent;
    }

    private void CountDownToRefresh(double seconds)
    {
        if (m_refreshCooldown >= 0)
            m_refreshCooldown -= seconds;
        // The schedule of parties reaches further ahead than that of their bowls, which may be missing after a long sleep.
        if (CurrentEvent is not null && LimitedTimeEventsGachaManager.CurrentEvent is not null)
            return;
        if (m_autoRefreshCooldown >= 0)
        {
            m_autoRefreshCooldown -= seconds;
            return;
        }

        _ = RefreshSpecialEvent(force: true, skipCoolDown: true, checkResult: true);
        m_autoRefreshCooldown = AUTO_REFRESH_COOLDOWN;
    }

    private void OnNetworkStateChanged(NetworkState.Status state)
    {
        if (state != NetworkState.Status.Offline)
            _ = RefreshSpecialEvent(force: false, skipCoolDown: true, checkResult: true);
    }

    private void OnFocused(bool hasFocus)
    {
        if (hasFocus)
            _ = RefreshSpecialEvent(force: true, skipCoolDown: false, checkResult: false);
    }

    private void OnPaused(bool isPaused) => OnFocused(!isPaused);
}
