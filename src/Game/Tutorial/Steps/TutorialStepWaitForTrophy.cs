using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Waits until a won trophy has reached its counter.</summary>
public sealed class TutorialStepWaitForTrophy : TutorialStep
{
    /// <summary>Longer than the flight, in case it ended before this step.</summary>
    private const float c_flightSeconds = 3;

    public override bool IsOverWhenLate => true;

    public override IEnumerator OnStep()
    {
        var isFinished = false;
        void Listener() => isFinished = true;
        App.UIEventManager.OnTrophyGainedTutorial += Listener;
        TutorialManager.BlockInput(true);
        yield return AwaitPatiently(() => isFinished, c_flightSeconds);
        App.UIEventManager.OnTrophyGainedTutorial -= Listener;
    }
}
