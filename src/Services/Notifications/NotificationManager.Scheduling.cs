/*
 * Rebuilds the schedule of local notifications whenever the game is paused or quits. Queue asks
 * each registered kind whether and when it wants to show, IsWorthIt drops times that are past or
 * too near, and Request copies the rest into plain records. These replace whatever was scheduled
 * before, so a pause followed by a quit doesn't double them.
 */
using CrumbClub.Core;

namespace CrumbClub.Services;

// Collects the notifications worth showing and schedules them in the order of their times.
public abstract partial class NotificationManager<T>
{
    private void ScheduleLocalNotifications()
    {
        // Without the player's consent the list is empty, but the cancelling below still runs and
        // clears what was scheduled earlier.
        var pending = IsWanted ? Queue() : [];
        CancelAll();
        Log.Verbose(LogID.NOTIFICATIONS, "Sending queuedNotifications x{0}", pending.Count);
        var badge = 0;
        // Badges follow time, so the earliest notification gets 1. OrderBy is stable, so equal
        // times keep the order in which their kinds were registered.
        foreach (var request in pending.OrderBy(static request => request.ScheduledTimeUTC))
            LocalNotifications.Instance.ScheduleNotification(request with { BadgeNumber = ++badge });
    }

    private List<LocalNotification> Queue()
    {
        Log.Verbose(LogID.NOTIFICATIONS, "Scheduling all notifications...");
        var pending = new List<LocalNotification>();
        foreach (var notification in m_allNotifications)
        {
            // Must precede the reads below, since a kind may work out its values here.
            notification.Prepare();
            // The time is read once and kept, so the value that was checked is also the one
            // scheduled. The "is var" pattern matches any value and only names it.
            if (notification.ShouldShow && notification.NotificationTimeUTC is var time && IsWorthIt(notification, time))
                pending.Add(Request(notification, time));
        }

        return pending;
    }

    /// <summary>
    /// Only a delay strictly above the minimum passes. With the default of 0.2 minutes, 13 seconds
    /// is accepted and exactly 12 is not. The later branches merely choose which reason is logged.
    /// </summary>
    private bool IsWorthIt(ANotification notification, DateTime time)
    {
        var (delay, id) = (time - Stage.Clock.UtcNow, notification.NotificationId);
        Log.Verbose(
            LogID.NOTIFICATIONS, "Scheduling Notification in: {0}d {1}h {2}m {3}s of type {4}",
            delay.Days, delay.Hours, delay.Minutes, delay.Seconds, id);
        if (delay.TotalMinutes > MinNotificationDelay)
            return true;
        if (delay <= TimeSpan.Zero)
        {
            Log.Verbose(LogID.NOTIFICATIONS, "Not scheduling notification of type {0} because it is in the past!", id);
        }
        else
        {
            Log.Verbose(
                LogID.NOTIFICATIONS, "Not scheduling notification of type {0} because it is in the next {1}m!", id, MinNotificationDelay);
        }

        return false;
    }

    private static LocalNotification Request(ANotification notification, DateTime time)
    {
        // A negative group is passed on as it is, and LocalNotification then uses the Identifier
        // instead. A link must parse as an absolute URI, since the constructor throws otherwise;
        // null or empty text means no link.
        var request = new LocalNotification
        {
            Identifier = notification.NotificationId,
            Icon = notification.Icon,
            Title = notification.Title,
            Message = notification.Body,
            ScheduledTimeUTC = time,
            SystemIdentifier = notification.NotificationGroup,
            Channel = notification.NotificationChannel,
            DeepLink = string.IsNullOrEmpty(notification.DeepLink) ? null : new Uri(notification.DeepLink),
        };
        Log.Verbose(
            LogID.NOTIFICATIONS, "Scheduling Notification at: {0} of type {1}", time.ToLocalTime(), request.Identifier);
        Log.Verbose(LogID.NOTIFICATIONS, "Notification Data: '{0}' '{1}'", request.Title, request.Message);
        if (request.DeepLink is not null)
            Log.Verbose(LogID.NOTIFICATIONS, "Notification URL: {0}", request.DeepLink);
        return request;
    }
}
