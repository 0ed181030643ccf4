using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Until the next screen is up.</summary>
public sealed class TutorialStepWaitForScreenOpen : TutorialStep
{
    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        yield return null;
        yield return Wait.While(static () => SceneStateManager.Instance!.IsLoadingOrUnloadingScene);
    }
}
