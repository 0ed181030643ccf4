using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

/// <summary>The buttons that open the wardrobe.</summary>
public sealed class TutorialFeatureUnlockUIItemCollection : TutorialFeatureUnlockUI
{
    public SceneObject? Parent { get; set; }

    public UberButton? PortraitButton { get; set; }

    protected override void SetLockState(bool previouslyLocked)
    {
        Parent?.SetActive(FeatureState != FeatureState.Locked);
        ShowLock(Button?.UINotificationHandler);
        var state = IsFeatureUnlocked ? ButtonState.Standard : ButtonState.Disabled;
        Button?.SetButtonState(state);
        PortraitButton?.SetButtonState(state);
    }
}
