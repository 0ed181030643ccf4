using CrumbClub.Engine;

namespace CrumbClub.Game.Tutorial;

/// <summary>Blocks the scroll view on the same object during lessons, except while the player is asked to close screens.</summary>
public sealed class TutorialScrollRectBlocker : Component
{
    private ScrollView ScrollRect => Get<ScrollView>()!;

    protected override void OnEnable()
    {
        if (TutorialSequenceManager.Instance is not { } lessons)
            return;
        OnToggleScrollRectBlock(!lessons.IsInSequence || lessons.IsWaitingForScreens);
        lessons.OnTutorialSequenceStarted += OnTutorialSequenceStarted;
        lessons.OnTutorialSequenceEnded += OnTutorialSequenceEnded;
        lessons.OnToggleScrollRectBlock += OnToggleScrollRectBlock;
    }

    protected override void OnDisable()
    {
        if (TutorialSequenceManager.Instance is not { } lessons)
            return;
        lessons.OnTutorialSequenceStarted -= OnTutorialSequenceStarted;
        lessons.OnTutorialSequenceEnded -= OnTutorialSequenceEnded;
        lessons.OnToggleScrollRectBlock -= OnToggleScrollRectBlock;
    }

    private void OnTutorialSequenceStarted(TutorialStepSequence sequence) => ScrollRect.IsHeld = true;

    private void OnTutorialSequenceEnded(TutorialStepSequence sequence) => ScrollRect.IsHeld = false;

    private void OnToggleScrollRectBlock(bool toggleOn) => ScrollRect.IsHeld = !toggleOn;
}
