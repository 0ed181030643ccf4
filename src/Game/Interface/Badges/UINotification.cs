/*
 * Switches a single badge on and off and sets its text, while UINotificationHandler decides which
 * badge of a button is visible.
 */
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Interface;

/// <summary>One badge.</summary>
public sealed class UINotification : Component
{
    public UINotificationType NotificationType { get; set; }

    /// <summary>What is active while the badge is shown.</summary>
    public SceneObject? NotificationParent { get; set; }

    public GameText? NotificationText { get; set; }

    public void ShowNotification() => NotificationParent?.SetActive(true);

    public void HideNotification() => NotificationParent?.SetActive(false);

    public void SetNotificationText(string value)
    {
        // The text is optional, so a value for a badge without one is dropped.
        if (NotificationText == null)
            return;
        NotificationText.Get<LocalizationText>()?.RestLocalization();
        NotificationText.Text = value;
    }
}
