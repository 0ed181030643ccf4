using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

// Minimising, sleep and leaving: nothing that was earned gets lost, and time away is paid once.
public sealed partial class App
{
    private static bool IsBetweenModes => ModeManager.Instance is { IsChangingModes: true } && ModeManager.IsWorldBehind;

    protected override void OnEnable()
    {
        Stage.Notices.Paused += OnPaused;
        Stage.Notices.Focused += OnFocused;
        Stage.Notices.Quitting += OnQuitting;
        Stage.TimeAway += OnTimeAway;
    }

    protected override void OnDisable()
    {
        Stage.Notices.Paused -= OnPaused;
        Stage.Notices.Focused -= OnFocused;
        Stage.Notices.Quitting -= OnQuitting;
        Stage.TimeAway -= OnTimeAway;
    }

    private void OnFocused(bool hasFocus)
    {
        if (!hasFocus && !m_gameStateManager.IsLoading)
            ProfileManager.SaveProfile(instant: true);
    }

    private void OnPaused(bool isPaused)
    {
        // The cats rest as well: what they would eat meanwhile is paid as time away.
        Stage.Time.Scale = isPaused ? 0 : 1;
        if (isPaused)
            PutEverythingAway();
        m_gameStateManager.IsMinimised = isPaused;
        if (!isPaused)
            Resume();
    }

    private void OnTimeAway(double seconds)
    {
        if (Stage.Time.Scale > 0)
            Resume();
    }

    private void Resume()
    {
        // A start pays for the time away by itself.
        if (m_gameStateManager.IsLoading || m_isBooting)
            return;
        if (IsBetweenModes)
        {
            StartSequence(ResumeInNewMode());
            return;
        }
        // A break that was showing still shows, and ends by itself.
        m_gameEventManager.AppResumed(resumedFromAd: m_gameStateManager.IsWatchingAd);
        // In a lesson nothing is saved, and yet no absence may be paid twice.
        ProfileManager.Instance?.PlayerProfile.NoteTime();
        ProfileManager.SaveProfile(instant: true);
    }

    /// <summary>Half-way to another mode nobody can tell where the cats have eaten, and no save notes the time.</summary>
    private IEnumerator ResumeInNewMode()
    {
        yield return Wait.While(static () => IsBetweenModes);
        Resume();
    }

    private void OnQuitting()
    {
        // Not even a lesson can use the coins on the table any more.
        if (!m_gameStateManager.IsLoading)
            CoinStackManager.Instance?.ClaimBeforeClosing();
        PutEverythingAway();
        TellUnsavedLeaving();
    }

    private void PutEverythingAway()
    {
        if (m_gameStateManager.IsLoading)
            return;
        if (LimitedTimeEventsManager.Instance?.DailyDonutsEventManager is { IsCurrentlyInTheEvent: true } donuts)
        {
            m_gameEventManager.DailyDonutEventForceGameEnded();
            donuts.ExitCurrentEvent();
        }

        CurrencyFlyingManager.Instance?.ClaimInstantly();
        CoinStackManager.Instance?.ClaimInstantly(skipFlyingIcons: true);
        ProfileManager.SaveProfile(instant: true);
    }
}
