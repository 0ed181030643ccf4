using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Waits until a fight and the sequence that follows it are over.</summary>
public sealed class TutorialStepWaitForBossEndSequence : TutorialStep
{
    public override bool IsOverWhenLate => true;

    public override IEnumerator OnStep()
    {
        var isFinished = false;
        void Listener() => isFinished = true;
        App.GameEventManager.OnPostBossProgressionResumed += Listener;
        TutorialManager.BlockInput(true);
        yield return Wait.Until(() => isFinished || WorldProgressionManager.Instance is { IsInPostBossSequence: false, IsVersingBoss: false });
        App.GameEventManager.OnPostBossProgressionResumed -= Listener;
    }
}
