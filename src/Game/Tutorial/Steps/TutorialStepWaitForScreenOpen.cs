using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Waits until no screen is being opened or closed any more.</summary>
public sealed class TutorialStepWaitForScreenOpen : TutorialStep
{
    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        yield return null;
        yield return Wait.While(static () => SceneStateManager.Instance!.IsLoadingOrUnloadingScene);
    }
}
