using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Waits until earned currency begins to arrive at its counter.</summary>
public sealed class TutorialStepWaitForCurrencyUpdate : TutorialStep
{
    public CurrencyType CurrencyType { get; init; }

    public override IEnumerator OnStep()
    {
        TutorialManager.BlockInput(true);
        return AwaitCurrency(CurrencyType, static () => { });
    }
}
