/*
 * Keeps the badges of the events tab in step with what the player can collect or try. The toggle
 * for party prizes and the three event handlers all end in RefreshEventNotifications, which works
 * the badges out anew from the current state. Outside the main mode the tab speaks only for party
 * prizes; in it, for daily missions, donut attempts and a new event.
 */
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

// The badges of the events tab.
public sealed partial class BottomBarNotificationManager
{
    /// <summary>
    /// Remembered because a refresh can also come from the other handlers, which don't know the
    /// flag. It is read only outside the main mode.
    /// </summary>
    private bool m_eventRewardNotificationOn;

    /// <summary>Shows or hides the mark for party prizes that can be claimed.</summary>
    public void ToggleEventRewardExlimation(bool on)
    {
        m_eventRewardNotificationOn = on;
        RefreshEventNotifications();
    }

    private void RefreshEventNotifications()
    {
        if (EventsNotification is not { } badges || LimitedTimeEventsManager.Instance is not { } events)
            return;
        if (ModeManager.Current != ModeType.MainMode)
        {
            badges.ToggleNotificationType(UINotificationType.Number, false);
            badges.ToggleNotificationType(UINotificationType.Exlamation, m_eventRewardNotificationOn);
            badges.ToggleNotificationType(UINotificationType.New, false);
            return;
        }

        if (!FeatureUnlockManager.IsFeatureUnlocked(FeatureID.LimitedTimeEvents))
            return;
        var claimable = events.CurrentDailyEvent?.MissionsReadyToClaim.Count ?? 0;
        var hasDonuts = events.DailyDonutsEventManager.CurrentDailyDonutEvent is { AttemptsRemaining: > 0 }
            && FeatureUnlockManager.IsFeatureUnlocked(FeatureID.DailyDonuts);
        var count = claimable + (hasDonuts ? 1 : 0);
        // Donut attempts alone show the plain mark; beside missions to claim they add one to the
        // number. Two missions and donuts left give 3, donuts alone give the mark, and nothing at
        // all hides both, as count is 0.
        var isOnlyDonuts = hasDonuts && claimable == 0;
        badges.ToggleNotificationType(isOnlyDonuts ? UINotificationType.Number : UINotificationType.Exlamation, false);
        badges.SetNotificationValue(UINotificationType.Number, $"{count}");
        badges.ToggleNotificationType(
            isOnlyDonuts ? UINotificationType.Exlamation : UINotificationType.Number, count > 0);
        var isNewEvent = events.CurrentEvent is not null && !events.LastSavedEventIsCurrentEvent();
        badges.ToggleNotificationType(
            UINotificationType.New, isNewEvent && FeatureUnlockManager.IsFeatureUnlocked(FeatureID.SpecialEvents));
    }

    private void OnEventChanged(LimitedTimeEvent? lte) => RefreshEventNotifications();

    private void OnMissionChanged(Mission mission) => RefreshEventNotifications();

    private void OnDailyDonutAttemptConsumed(DailyDonutEvent run) => RefreshEventNotifications();
}
