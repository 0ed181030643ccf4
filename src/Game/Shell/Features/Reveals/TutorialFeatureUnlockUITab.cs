using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Shell;

/// <summary>Keeps a tab dark until its feature opens.</summary>
public sealed class TutorialFeatureUnlockUITab : TutorialFeatureUnlockUI
{
    public UberTab? Tab { get; set; }

    public Image? TabIcon { get; set; }

    public Sprite? LockedSprite { get; set; }

    public Sprite? UnlockedSprite { get; set; }

    public Colour LockedIconColour { get; set; } = Colour.White;

    /// <summary>Shows the tab as open only after the lesson that is going on.</summary>
    public bool WaitForTutorialSequenceToFinish { get; set; }

    protected override void SetLockState(bool previouslyLocked)
    {
        if (IsFeatureUnlocked)
        {
            if (WaitForTutorialSequenceToFinish)
                AfterLesson(() => ShowUnlockedState(previouslyLocked));
            else
                ShowUnlockedState(previouslyLocked);
            return;
        }

        ShowLock(Tab?.UINotificationHandler);
        Tab?.SetButtonState(ButtonState.Disabled);
        if (TabIcon != null)
        {
            TabIcon.Sprite = LockedSprite;
            TabIcon.Colour = LockedIconColour;
        }
    }

    private void ShowUnlockedState(bool previouslyLocked)
    {
        ShowLock(Tab?.UINotificationHandler);
        Tab?.SetButtonState(ButtonState.Standard);
        if (TabIcon == null || !previouslyLocked)
            return;
        TabIcon.Sprite = UnlockedSprite;
        TabIcon.Colour = Colour.White;
    }
}
