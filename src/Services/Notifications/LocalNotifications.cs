using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>Shows scheduled notifications on the desktop while the game runs. Several may share an identifier.</summary>
public sealed class LocalNotifications : Singleton<LocalNotifications>
{
    private readonly List<LocalNotification> m_scheduled = [];

    public IReadOnlyList<LocalNotification> Scheduled => m_scheduled;

    /// <summary>Shows a notification with a title and a text.</summary>
    public Action<string, string> Show { get; set; } = SystemNotice.Show;

    public void CancelAllNotifications() => m_scheduled.Clear();

    public void ScheduleNotification(LocalNotification notification)
    {
        Log.Verbose(LogID.NOTIFICATIONS, "ScheduleNotification: {0}", notification);
        m_scheduled.Add(notification);
    }

    protected override void OnUpdate()
    {
        if (m_scheduled.Count == 0)
            return;
        var now = Stage.Clock.UtcNow;
        for (var i = 0; i < m_scheduled.Count; i++)
        {
            if (m_scheduled[i].ScheduledTimeUTC > now)
                continue;
            var due = m_scheduled[i];
            m_scheduled.RemoveAt(i--);
            // After a long sleep several equal notifications may be due; only the last one is shown.
            if (!m_scheduled.Exists(other => other.ScheduledTimeUTC <= now && (other.Title, other.Message) == (due.Title, due.Message)))
                Show(due.Title, due.Message);
        }
    }
}
