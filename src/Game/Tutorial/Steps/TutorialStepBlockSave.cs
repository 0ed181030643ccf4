using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>The game is saved once more and then no longer, so that a restart leads back to here.</summary>
public sealed class TutorialStepBlockSave : TutorialStep
{
    public override IEnumerator OnStep()
    {
        ProfileManager.SaveProfile(instant: true);
        ProfileManager.Instance!.BlockSave = true;
        App.GameStateManager.PauseGame(true, PauseReason.Lesson);
        yield break;
    }
}
