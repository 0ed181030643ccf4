using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Closes the map for the player.</summary>
public sealed class TutorialStepForceCloseMap : TutorialStep
{
    public override IEnumerator OnStep() => SceneStateManager.Instance!.UnloadRoutine(SceneName.Map);
}
