using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Asks for permission to send notifications, unless the player has answered before.</summary>
public sealed class TutorialStepEnableNotifications : TutorialStep
{
    public override IEnumerator OnStep()
    {
        if (GameNotifications.HasAskedForNotifications)
            yield return null;
        else
            yield return SceneStateManager.Instance!.LoadRoutine(SceneName.EnableNotifications);
        App.GameStateManager.PauseGame(false, PauseReason.Lesson);
    }
}
