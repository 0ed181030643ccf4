using System.Collections;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Tutorial;

/// <summary>Lets the first spin of the wheel be the best.</summary>
public sealed class TutorialStepForceEarningsMultiplierMax : TutorialStep
{
    public override IEnumerator OnStep()
    {
        EarningsMultiplierManager.Instance?.ForceHighestNext();
        yield return null;
    }
}
