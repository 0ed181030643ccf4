using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>The player opens the map.</summary>
public sealed class TutorialStepCheckForRewardPathOpen : TutorialStep
{
    public string InputID { get; init; } = "";

    public bool Darken { get; init; } = true;

    public override bool CanBeDone => SceneStateManager.Instance?.GetScene(SceneName.Map) is not null;

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        if (!SceneStateManager.Instance!.IsSceneLoaded(SceneName.Map))
            yield return ForceTap(InputID, Darken);
    }
}
