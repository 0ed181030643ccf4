using CrumbClub.Engine;

namespace CrumbClub.Game.Shell;

/// <summary>The buttons that open the wardrobe.</summary>
public sealed class TutorialFeatureUnlockUIItemCollection : TutorialFeatureUnlockUI
{
    public SceneObject? Parent { get; set; }

    public UberButton? PortraitButton { get; set; }

    protected override void SetLockState(bool previouslyLocked)
    {
        Parent?.SetActive(FeatureState != FeatureState.Locked);
        if (Button?.UINotificationHandler is { } badges)
            ShowBadges(badges);
        var state = IsFeatureUnlocked ? ButtonState.Standard : ButtonState.Disabled;
        Button?.SetButtonState(state);
        PortraitButton?.SetButtonState(state);
    }

    private void ShowBadges(UINotificationHandler badges)
    {
        switch (FeatureState)
        {
            case FeatureState.Unlocked:
                badges.ToggleBlockNotifications(false);
                badges.HideNotificationType(UINotificationType.Unlock);
                break;
            case FeatureState.Carrotting:
                badges.SetNotificationValue(
                    UINotificationType.Unlock, RichTextIconFormatter.FormatLockTrophyIcon(TeaserNumber));
                badges.ShowNotificationType(UINotificationType.Unlock, ignoreFeatureLock: false);
                break;
            default:
                badges.ToggleBlockNotifications(true);
                badges.HideAllNotifications();
                break;
        }
    }
}
