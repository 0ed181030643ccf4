using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>The player closes whatever is open.</summary>
public sealed class TutorialStepWaitForAllScreensClosed : TutorialStep
{
    public bool ExcludingScene { get; init; }

    public SceneName SceneToExclude { get; init; }

    public override IEnumerator OnStep()
    {
        LetPlayerCloseScreens(true);
        var screens = SceneStateManager.Instance!;
        yield return Wait.Until(() => ExcludingScene
            ? screens.AllClosableScreensClosedExcludingScreen(SceneToExclude)
            : screens.AllClosableScreensClosed);
        LetPlayerCloseScreens(false);
    }
}
