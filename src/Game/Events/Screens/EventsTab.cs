using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>A tab of the events with the feature that opens it.</summary>
/// <param name="Name">The key of its text.</param>
/// <param name="Icon">Stands for the page before it opens.</param>
public sealed record EventsTab(UberTab Tab, FeatureID Feature, string Name, string Icon, UINotificationHandler Badges)
{
    public bool IsOpenToPlayer => FeatureUnlockManager.IsFeatureUnlocked(Feature);

    /// <summary>Disables the tab and shows a lock until its feature is unlocked.</summary>
    public void Refresh()
    {
        var isOpen = IsOpenToPlayer;
        Badges.ToggleBlockNotifications(!isOpen);
        if (!isOpen)
            Badges.SetNotificationValue(UINotificationType.Unlock, TutorialFeatureUnlockUI.GetLockText(Feature));
        Badges.ToggleNotificationType(UINotificationType.Unlock, !isOpen);
        var state = isOpen ? ButtonState.Standard : ButtonState.Disabled;
        if (Tab.ButtonState != state)
            Tab.SetButtonState(state);
    }
}
