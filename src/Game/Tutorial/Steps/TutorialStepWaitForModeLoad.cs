using System.Collections;
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Until the game is played another way.</summary>
public sealed class TutorialStepWaitForModeLoad : TutorialStep
{
    public ModeType Mode { get; init; }

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        yield return Wait.Until(() => ModeManager.Current == Mode && ModeManager.Instance is { IsChangingModes: false });
    }
}
