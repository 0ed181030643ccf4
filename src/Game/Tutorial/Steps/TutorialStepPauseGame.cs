using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Stops the game for a lesson, or lets it go on.</summary>
public sealed class TutorialStepPauseGame : TutorialStep
{
    public bool PauseGame { get; init; }

    public override IEnumerator OnStep()
    {
        App.GameStateManager.PauseGame(PauseGame, PauseReason.Lesson);
        TutorialManager.BlockInput(PauseGame);
        if (PauseGame)
            yield return null;
    }
}
