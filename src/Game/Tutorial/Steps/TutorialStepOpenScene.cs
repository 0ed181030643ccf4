using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Opens a screen for the player.</summary>
public sealed class TutorialStepOpenScene : TutorialStep
{
    public SceneName SceneToOpen { get; init; }

    public override bool CanBeDone => SceneStateManager.Instance?.GetScene(SceneToOpen) is not null;

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        yield return SceneStateManager.Instance!.LoadRoutine(SceneToOpen);
    }
}
