using System.Collections;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Tutorial;

/// <summary>Clears the table of coins.</summary>
public sealed class TutorialStepClaimCoinStacks : TutorialStep
{
    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        CoinStackManager.Instance?.ClaimAllCoinStacks(skipFlyingIcons: false);
        yield return null;
    }
}
