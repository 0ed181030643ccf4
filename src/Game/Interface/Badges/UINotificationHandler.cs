/*
 * Chooses which of a button's badges is visible and keeps its type as the current one.
 * ShowNotificationType applies the rules for locks and blocking, then hides the former badge
 * before it shows the new one. A type without a badge in Notifications can still become the
 * current one, with nothing to be seen.
 */
using CrumbClub.Engine;

namespace CrumbClub.Game.Interface;

/// <summary>The badges of a button, of which one is shown at a time.</summary>
public sealed class UINotificationHandler : Component
{
    private UINotificationType m_currentNotificationType = UINotificationType.None;
    private bool m_blockNotifications;

    public List<UINotification> Notifications { get; } = [];

    public UINotificationType CurrentNotificationType => m_currentNotificationType;

    /// <summary>While a lock is shown nothing takes its place, unless the lock is to be ignored.</summary>
    public void ShowNotificationType(UINotificationType type, bool ignoreFeatureLock)
    {
        if (m_currentNotificationType == UINotificationType.Unlock && !ignoreFeatureLock)
            return;
        // Blocking stops only new requests; a badge that is already visible stays until it is
        // hidden.
        if (m_blockNotifications && type != UINotificationType.Unlock)
            return;
        // Has to happen before the assignment below, which would lose the type that is to be
        // hidden.
        if (type != m_currentNotificationType)
            HideNotificationType(m_currentNotificationType);
        m_currentNotificationType = type;
        Find(type)?.ShowNotification();
    }

    public void ToggleNotificationType(UINotificationType type, bool show)
    {
        if (show)
            ShowNotificationType(type, ignoreFeatureLock: false);
        else
            HideNotificationType(type);
    }

    public void HideNotificationType(UINotificationType type)
    {
        Find(type)?.HideNotification();
        // Hiding another type leaves the current one alone: hiding Number while New is shown keeps
        // New.
        if (type == m_currentNotificationType)
            m_currentNotificationType = UINotificationType.None;
    }

    public void SetNotificationValue(UINotificationType type, string value) => Find(type)?.SetNotificationText(value);

    public void ShowNotification() => ShowNotificationType(m_currentNotificationType, ignoreFeatureLock: false);

    public void HideNotification() => HideNotificationType(m_currentNotificationType);

    /// <summary>Hides every badge and remembers which it was.</summary>
    public void HideAllNotifications()
    {
        // Goes to the badges directly, since HideNotificationType would reset the current type.
        foreach (var notification in Notifications)
            notification.HideNotification();
    }

    /// <summary>Lets nothing but a lock be shown.</summary>
    public void ToggleBlockNotifications(bool block) => m_blockNotifications = block;

    private UINotification? Find(UINotificationType type)
    {
        foreach (var notification in Notifications)
        {
            if (notification.NotificationType == type)
                return notification;
        }

        return null;
    }
}
