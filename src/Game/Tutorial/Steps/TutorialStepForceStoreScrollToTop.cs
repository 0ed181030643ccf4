using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Shows the upper end of the shop.</summary>
public sealed class TutorialStepForceStoreScrollToTop : TutorialStep
{
    public override IEnumerator OnStep()
    {
        yield return Wait.While(static () => SceneStateManager.Instance!.IsLoadingOrUnloadingScene);
        App.UIEventManager.ForceStoreScrollTopTop();
    }
}
