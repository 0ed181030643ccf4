using System.Collections;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Tells other screens which camera shows the world.</summary>
public sealed class TutorialStepChangeCamera : TutorialStep
{
    public override IEnumerator OnStep()
    {
        App.UIEventManager.CameraChanged(GameCamera.Instance?.Camera);
        yield break;
    }
}
