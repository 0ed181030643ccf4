using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Until the fight is over and the table is laid again.</summary>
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
