using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Events;

/// <summary>A tab of the events with the feature that opens it.</summary>
public sealed record EventsTab(
    UberTab Tab, FeatureID Feature, bool HasPage, UINotificationHandler Badges, SceneObject Padlock)
{
    public bool IsOpenToPlayer => HasPage && FeatureUnlockManager.IsFeatureUnlocked(Feature);

    /// <summary>Disables the tab and shows a padlock until its feature is unlocked.</summary>
    public void Refresh()
    {
        var isOpen = IsOpenToPlayer;
        Padlock.SetActive(!isOpen);
        Tab.PrimaryText!.Object.SetActive(isOpen);
        Badges.ToggleBlockNotifications(!isOpen);
        if (!isOpen)
            Badges.HideNotification();
        var state = isOpen ? ButtonState.Standard : ButtonState.Disabled;
        if (Tab.ButtonState != state)
            Tab.SetButtonState(state);
    }
}
