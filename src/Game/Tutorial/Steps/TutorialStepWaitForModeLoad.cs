using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Waits until another mode has loaded. The lesson ends if the player couldn't go there.</summary>
public sealed class TutorialStepWaitForModeLoad : TutorialStep
{
    public ModeType Mode { get; init; }

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        var modes = ModeManager.Instance!;
        yield return AwaitPatiently(() => modes.IsChangingModes || modes.CurrentModeType == Mode);
        yield return Wait.While(() => modes.IsChangingModes);
        if (modes.CurrentModeType != Mode)
            TutorialSequenceManager.Instance!.GiveUp();
    }
}
