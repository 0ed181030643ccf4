using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Waits until something is eaten. Meanwhile the player can do anything.</summary>
public sealed class TutorialStepWaitForProgression : TutorialStep
{
    public override IEnumerator OnStep()
    {
        var isFinished = false;
        void Listener(ProgressionData data) => isFinished = true;
        App.GameEventManager.OnProgressionMade += Listener;
        TutorialManager.BlockInput(false);
        TutorialManager.AllowInput = true;
        yield return Wait.Until(() => isFinished);
        TutorialManager.AllowInput = false;
        App.GameEventManager.OnProgressionMade -= Listener;
    }
}
