using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Until the player takes a bite. Whoever would rather do something else can.</summary>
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
