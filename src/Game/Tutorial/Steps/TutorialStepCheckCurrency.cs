using System.Collections;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

/// <summary>Gives the player what the next purchase costs, if it is missing.</summary>
public sealed class TutorialStepCheckCurrency : TutorialStep
{
    public CurrencyType CurrencyType { get; init; }

    public double CurrencyValue { get; init; }

    public override IEnumerator OnStep() => TopUp(CurrencyType, CurrencyValue);
}
